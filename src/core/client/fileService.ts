import { uploadFile } from '@/platform/upload';
import { store } from '../store/access';
import { logoutUser } from '../store/actions';
import { captureException } from '../telemetry/errorReporter';
import { network, type Response } from './network';
import { authBaseOf, coreBaseOf, type TenantInfo } from './tenant';
import { currentToken, RefreshRefused } from './tokens';
import { isSuccess, LONG_ANSWER_LIMIT, NotSent, parseBody } from './transport';

export interface FileToUpload {
  photoName: string;
  /** MIME type. */
  type: string;
  uri: string;
}

export interface UploadedFile {
  id: number;
}

/** The backend's answer decides about an upload without a token: it is sent all the same. */
async function authorization(tenant: TenantInfo): Promise<string> {
  try {
    const token = await currentToken(authBaseOf(tenant));
    return token ? `Bearer ${token}` : '';
  } catch (error) {
    if (error instanceof RefreshRefused && error.isExpired) store.dispatch(logoutUser());
    else captureException(error);
    return '';
  }
}

/**
 * Sends a photo or document to the core service and resolves with the stored file. No alert is
 * shown: the caller knows what the upload was for.
 */
export async function fileService(
  { photoName, type, uri }: FileToUpload,
  signal?: AbortSignal,
): Promise<Response<UploadedFile>> {
  const tenant = await network.getTenantInfo();
  if (!tenant) throw new NotSent();
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), LONG_ANSWER_LIMIT);
  if (signal?.aborted) abort.abort();
  signal?.addEventListener('abort', () => abort.abort());
  const answer = await uploadFile({
    url: `${coreBaseOf(tenant)}/front/files/?public=true`,
    headers: { Authorization: await authorization(tenant) },
    field: 'multipart',
    file: { uri, name: photoName, type },
    signal: abort.signal,
  }).catch(() => undefined);
  clearTimeout(timer);
  if (!answer) return Promise.reject();
  const response = { status: answer.status, headers: {}, data: parseBody(answer.data) };
  const file = Object(response.data) as Partial<UploadedFile>;
  return isSuccess(response) && file.id
    ? (response as Response<UploadedFile>)
    : Promise.reject(response);
}
