/*
 * Checks the rewriting of addresses by itself, then the request that reaches `fetch` when the
 * endpoint is configured as plain http.
 */
import { routeService, secured } from './routeService';

jest.mock('@/core/endpoints/map', () => ({ ROUTE_SERVICE: 'http://routes.example/api/1/route?' }));

test.each([
  ['http://routes.example/api', 'https://routes.example/api'],
  ['http://localhost.example/api', 'https://localhost.example/api'],
  ['https://routes.example/api', 'https://routes.example/api'],
  ['http://localhost:8080/api', 'http://localhost:8080/api'],
  ['http://127.0.0.1/api', 'http://127.0.0.1/api'],
])('the way from the rider to %s is asked for at %s', (address, expected) => {
  expect(secured(address)).toBe(expected);
});

test('the rider’s place leaves over https, whatever address the build holds', async () => {
  // A Response has status 200 by default, so the call resolves without a network.
  const sent = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{}'));
  await routeService({ profile: 'foot', startLat: 1, startLng: 2, endLat: 3, endLng: 4, key: 'k' });
  // The pattern also fixes the order: latitude before longitude, start before end.
  expect(sent.mock.lastCall?.[0]).toMatch(/^https:\/\/routes\.example\/.*point=1,2&point=3,4/);
});
