import type { UploadFile } from './types';

/** React Native's form data takes a file by its address and reads it from disk while sending. */
const fileByAddress = (file: { uri: string; name: string; type: string }) =>
  ({ ...file, uri: file.uri.startsWith('/') ? `file://${file.uri}` : file.uri }) as unknown as Blob;

// XMLHttpRequest, not fetch: only it takes a file by its address on every phone.
export const uploadFile: UploadFile = ({ url, headers, field, file, signal, timeout }) =>
  new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    const abort = () => request.abort();
    const fail = () => {
      signal?.removeEventListener('abort', abort);
      reject(new Error('The upload got no answer'));
    };
    if (signal?.aborted) {
      fail();
      return;
    }
    signal?.addEventListener('abort', abort);
    request.onerror = fail;
    request.onabort = fail;
    request.ontimeout = fail;
    request.onload = () => {
      signal?.removeEventListener('abort', abort);
      resolve({ status: request.status, data: request.responseText });
    };
    request.open('POST', url);
    request.timeout = timeout;
    for (const [name, value] of Object.entries(headers)) {
      if (name.toLowerCase() !== 'content-type') request.setRequestHeader(name, value);
    }
    const body = new FormData();
    body.append(field, fileByAddress(file));
    request.send(body);
  });
