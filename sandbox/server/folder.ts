/*
 * Answers a request with a file from disk, sent as a stream. The path is resolved and checked
 * against the folder first, then the file's size and change time become headers, and a client that
 * already holds this state gets an empty 304. When the result is false nothing has been sent, so
 * the caller still has to answer.
 */
import { createReadStream, statSync } from 'node:fs';
import { extname, resolve, sep } from 'node:path';
import type { FastifyReply } from 'fastify';

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** Sends a file of this folder; false when there is none at that path. */
export function sendFile(reply: FastifyReply, folder: string, path: string): boolean {
  let file: string;
  let changed: string;
  try {
    // The dot keeps "/a.js" relative; without it `resolve` would drop the folder. A malformed
    // percent escape throws and ends as false.
    file = resolve(folder, `.${decodeURIComponent(path)}`);
    // With the separator, "/srv/app2/x" does not pass for the folder "/srv/app".
    if (!file.startsWith(resolve(folder) + sep)) return false;
    const found = statSync(file, { throwIfNoEntry: false });
    if (!found?.isFile()) return false;
    changed = found.mtime.toUTCString();
    reply.header('content-length', found.size);
  } catch {
    return false;
  }
  reply.header('last-modified', changed);
  if (reply.request.headers['if-modified-since'] === changed) {
    // The length set above belongs to the whole file, while a 304 has no body.
    reply.removeHeader('content-length').code(304).send();
    return true;
  }
  // A file with a hash in its name never changes.
  const forever = /[.-][0-9a-f]{32}\.\w+$/.test(file);
  reply
    .header('cache-control', forever ? 'public, max-age=31536000, immutable' : 'no-cache')
    .type(types[extname(file)] ?? 'application/octet-stream')
    .send(createReadStream(file));
  return true;
}
