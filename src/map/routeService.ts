import { exchange, isSuccess } from '@/core/client/transport';
import { ROUTE_SERVICE } from '@/core/endpoints/map';
import type { Direction } from './store/state';

/** Milliseconds. The public routing service is sometimes slow, and a late route is of no use. */
const ROUTE_LIMIT = 15_000;

interface RouteRequest {
  profile: string;
  startLat: number;
  startLng: number;
  endLat: number;
  endLng: number;
  key: string;
}

/** Calls the routing service directly, without the app's headers, tenant and token. */
export async function routeService(request: RouteRequest): Promise<Direction> {
  const { profile, startLat, startLng, endLat, endLng, key } = request;
  const answer = await exchange({
    method: 'GET',
    url:
      `${ROUTE_SERVICE}instructions=false&point=${startLat},${startLng}` +
      `&point=${endLat},${endLng}&vehicle=${profile}&key=${key}`,
    headers: { 'Content-Type': 'application/json' },
    timeout: ROUTE_LIMIT,
  });
  if (isSuccess(answer)) return answer.data as Direction;
  // Only the status, because the text of an error may repeat the address, which has the key.
  return Promise.reject({ status: answer.status });
}
