/*
 * Takes in pictures and PDFs from signed-in riders and gives them back to their owner. Uploads are
 * checked for part name, type and content, then kept in memory in a store that belongs to the
 * world. Other code reaches the same store through world.use(createFiles), finds a file by its id
 * and compares riderId itself.
 */
import { randomUUID } from 'node:crypto';
import { notFound, refuse } from '../server/refusal.ts';
import { riderOf } from '../server/server.ts';
import type { Family, World } from '../world.ts';

interface StoredFile {
  id: string;
  riderId: number;
  name: string;
  type: string;
  bytes: Buffer;
}

const keptFiles = 200;

export function createFiles(_world: World) {
  const files = new Map<string, StoredFile>();
  return {
    find: (id: string) => files.get(id),
    add(file: Omit<StoredFile, 'id'>): StoredFile {
      const stored = { id: randomUUID(), ...file };
      files.set(stored.id, stored);
      // A Map keeps the order of insertion, so its first key is the oldest file: adding number 201
      // drops number 1.
      const oldest = files.keys().next().value;
      if (files.size > keptFiles && oldest) files.delete(oldest);
      return stored;
    },
  };
}

export const files: Family = (app, world) => {
  const held = world.use(createFiles);

  app.post('/files', async (request) => {
    const rider = riderOf(request);
    const part = request.isMultipart() ? await request.file() : undefined;
    // Covers a request that is not multipart, one without a file and one with another part name.
    if (part?.fieldname !== 'multipart') {
      return refuse(400, 'F001', '', 'A file is expected in the part "multipart"');
    }
    if (!/^(image\/(jpe?g|png|webp|heic)|application\/pdf)$/.test(part.mimetype)) {
      refuse(415, 'F002', 'Please choose a picture or a PDF.');
    }
    const bytes = await part.toBuffer();
    if (!bytes.length) refuse(400, 'F003', 'This file is empty.');
    const { id, name, type } = held.add({
      riderId: rider.id,
      name: part.filename,
      type: part.mimetype,
      bytes,
    });
    return { id, name, type, size: bytes.length };
  });

  app.get<{ Params: { id: string } }>('/files/:id', async ({ params, rider }, reply) => {
    const file = held.find(params.id) ?? notFound('file');
    // Only its owner gets a file back.
    if (file.riderId !== rider?.id) notFound('file');
    return reply.type(file.type).header('x-content-type-options', 'nosniff').send(file.bytes);
  });
};
