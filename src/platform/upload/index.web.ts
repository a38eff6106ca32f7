/*
 * Reads the file's content from its address, then posts it as a form with the caller's headers.
 */
import type { UploadFile } from './types';

export const uploadFile: UploadFile = async ({ url, headers, field, file, signal }) => {
  const content = await (await fetch(file.uri)).blob();
  const body = new FormData();
  body.append(field, new File([content], file.name, { type: file.type }));
  const own = new Headers(headers);
  // `Headers` ignores case, so this also removes a "content-type".
  own.delete('Content-Type');
  const answer = await fetch(url, { method: 'POST', headers: own, body, signal });
  return { status: answer.status, data: await answer.text() };
};
