import { areas } from '../city/areas.ts';
import type { World } from '../world.ts';

/** Where a new rider is at home: the city that the sign-up names, else the tenant's main one. */
export function homeBranchFor(world: World, branchId: unknown): number {
  const named = areas().free.find(({ branch }) => branch.id === branchId);
  return named?.branch.id ?? Number(world.settings.get('app.main').mainBranchId);
}
