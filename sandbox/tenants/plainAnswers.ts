/*
 * Cuts successful answers down to the fields that a table in the backend document names for their
 * request. The table is read once, when the hook is installed. After that, method and route pick
 * the set of fields for each answer.
 */
import { readFileSync } from 'node:fs';
import type { FastifyInstance } from 'fastify';
import type { RentalAddition } from '../../src/core/records/rental.ts';

type Needs = Map<string, Set<string>>;

/**
 * Brings two spellings together: `GET /bookings/:id` and `GET /bookings/{id}/` both become `GET
 * /bookings/{}`.
 */
const nameOf = (request: string) => request.replace(/:\w+|\{\w+}/g, '{}').replace(/\/$/, '');

/** The fields that the app needs from each request, as docs/backend.md lists them. */
function readNeeds(): Needs {
  const needs: Needs = new Map();
  let above = new Set<string>();
  for (const row of readFileSync('docs/backend.md', 'utf8').split('\n')) {
    const [, requests = '', , needed = ''] = row.split('|');
    // A row that says "the same" keeps the set of the line before it.
    if (!needed.includes('the same'))
      above = new Set([...needed.matchAll(/`(\w+)`/g)].map(([, field = '']) => field));
    for (const [, request = ''] of requests.matchAll(/`([A-Z]+ \/[^`]*)`/g))
      needs.set(nameOf(request), above);
  }
  return needs;
}

/** A booking's extras may come as in the request. */
const codesOf = (extras: unknown) => (extras as RentalAddition[]).map(({ code }) => code);

const HEIGHT = 171;

/** Leaves out of every answer what the app doesn't need. Positions have a height, as GeoJSON allows. */
export function answerPlainly(app: FastifyInstance) {
  const needs = readNeeds();

  function plain(answer: unknown, fields: Set<string> | undefined): unknown {
    if (Array.isArray(answer)) return answer.map((each) => plain(each, fields));
    const { type, coordinates } = Object(answer);
    if (type === 'Point') return { type, coordinates: [...coordinates, HEIGHT] };
    // Without a set of fields the value passes whole.
    if (!fields || !answer || typeof answer !== 'object') return answer;
    // `id` stays in any case. A nested `vehicle` is cut by what `GET /vehicles` needs.
    return Object.fromEntries(
      Object.entries(answer)
        .filter(([field]) => field === 'id' || fields.has(field))
        .map(([field, value]) => [
          field,
          field === 'additions' ? codesOf(value) : plain(value, needs.get(`GET /${field}s`)),
        ]),
    );
  }

  app.addHook('preSerialization', async ({ method, routeOptions }, reply, answer) => {
    // Drops the tenant's part, such as /core/velmora/front, so that the route matches the table.
    // Errors pass uncut.
    const path = routeOptions.url?.replace(/^\/core\/[^/]+(\/front)?/, '');
    return reply.statusCode < 400 ? plain(answer, needs.get(nameOf(`${method} ${path}`))) : answer;
  });
}
