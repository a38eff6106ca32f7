/*
 * Uploads a file outside the usual path of `network`, which only supplies the tenant here. It
 * therefore brings its own time limit, token handling and repetition after a spent token. A
 * refusal rejects with the answer, a missing tenant or token with `NotSent`, and an upload without
 * an answer with no value.
 */
import { uploadFile } from '@/platform/upload';
import { isTokenSpent } from './errorStep';
import { network, type Response } from './network';
import { authBaseOf, coreBaseOf } from './tenant';
import { currentToken, watchRider } from './tokens';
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

/**
 * Sends a photo or document to the core service and resolves with the stored file. No alert is
 * shown: the caller knows what the upload was for.
 */
export async function fileService(
  { photoName, type, uri }: FileToUpload,
  signal?: AbortSignal,
  timeout = LONG_ANSWER_LIMIT,
): Promise<Response<UploadedFile>> {
  // Taken before the first wait, so that a rider who signs in meanwhile doesn't have this upload
  // sent with their token.
  const isRiderThere = watchRider();
  const tenant = await network.getTenantInfo();
  if (!tenant) throw new NotSent();
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), timeout);
  // A signal that is already aborted fires no further event.
  if (signal?.aborted) abort.abort();
  signal?.addEventListener('abort', () => abort.abort());

  const send = async (refused?: string): Promise<Response> => {
    const token = await currentToken(authBaseOf(tenant), refused).catch(() => {
      throw new NotSent();
    });
    const { status, data } = await uploadFile({
      url: `${coreBaseOf(tenant)}/front/files/?public=true`,
      headers: { Authorization: token && isRiderThere() ? `Bearer ${token}` : '' },
      field: 'multipart',
      file: { uri, name: photoName, type },
      signal: abort.signal,
      timeout,
    }).catch(() => Promise.reject());
    const answer = { status, headers: {}, data: parseBody(data) };
    return isTokenSpent(answer, token, refused) && isRiderThere() ? send(token) : answer;
  };

  const answer = await send().finally(() => clearTimeout(timer));
  const file = Object(answer.data) as Partial<UploadedFile>;
  // A success without an id counts as a failure: status 200 with the body "stored" rejects.
  return isSuccess(answer) && file.id ? (answer as Response<UploadedFile>) : Promise.reject(answer);
}
