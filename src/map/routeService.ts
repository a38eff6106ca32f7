import { exchange, isSuccess } from '@/core/client/transport';
import { ROUTE_SERVICE } from '@/core/endpoints/map';
import type { Direction } from './store/state';

/** The public routing service is metered and slow at times; a late route is of no use. */
const ROUTE_LIMIT = 15_000;

interface RouteRequest {
  profile: string;
  startLat: number;
  startLng: number;
  endLat: number;
  endLng: number;
  key: string;
}

/** The address names where the rider is: it never travels in the open. */
export const secured = (url: string) =>
  url.replace(/^http:(?!\/\/(?:localhost|127\.0\.0\.1)[:/])/, 'https:');

/** Asks the routing service itself: it gets none of the app's headers, tenant or token. */
export async function routeService(request: RouteRequest): Promise<Direction> {
  const { profile, startLat, startLng, endLat, endLng, key } = request;
  const answer = await exchange({
    method: 'GET',
    url:
      `${secured(ROUTE_SERVICE)}instructions=false&point=${startLat},${startLng}` +
      `&point=${endLat},${endLng}&vehicle=${profile}&key=${key}`,
    headers: { 'Content-Type': 'application/json' },
    timeout: ROUTE_LIMIT,
  });
  if (isSuccess(answer)) return answer.data as Direction;
  // Without the address, which holds the key.
  return Promise.reject({ status: answer.status });
}
