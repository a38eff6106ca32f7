/*
 * Counts the versions of the terms for each branch and compares them with the version that a rider
 * last accepted there. Publishing raises the branch's number, which makes earlier acceptances
 * stale until the rider posts a new one, and `demand` turns stale riders away. The endpoints tell
 * the app which branch's terms apply and store the acceptance, through the one state that the
 * world holds for `createTerms`.
 */
import { createCity } from '../city/city.ts';
import { refuse } from '../server/refusal.ts';
import { riderOf } from '../server/server.ts';
import { pageAddress } from '../tenants/tenant.ts';
import type { Family, World } from '../world.ts';
import type { Rider } from './riders.ts';

/** Terms change by branch; a rider accepts each new version before the next ride there. */
export function createTerms(_world: World) {
  const versions = new Map<number, number>();
  // A branch without an entry is at version 1, so its first `publish` stores 2, and having signed
  // up no longer counts.
  const versionOf = (branchId: number) => versions.get(branchId) ?? 1;
  const accepted = (rider: Rider, branchId: number) =>
    rider.acceptedTerms.get(branchId) === versionOf(branchId) ||
    // Signing up includes the first version everywhere.
    (versionOf(branchId) === 1 && rider.customer.customProperties.acceptTermsAndConditions);
  return {
    publish(branchId: number) {
      versions.set(branchId, versionOf(branchId) + 1);
    },
    accepted,
    accept(rider: Rider, branchId: number) {
      // Keeps the number rather than a flag: a rider who accepted 2 fails the comparison again
      // once 3 is published.
      rider.acceptedTerms.set(branchId, versionOf(branchId));
    },
    /** Refuses until the rider has accepted the latest terms. */
    demand(rider: Rider, branchId: number) {
      if (!accepted(rider, branchId)) {
        refuse(403, 'U601', 'Please accept the new terms and conditions first.');
      }
    },
  };
}

interface TermsQuery {
  branchId?: string;
  vehicleId?: string;
  vehicleCode?: string;
}

export const terms: Family = (app, world) => {
  const held = world.use(createTerms);
  const mainBranchId = () => Number(world.settings.get('app.main').mainBranchId);

  // A vehicle code wins over a vehicle id, and that over a branch id. A vehicle that isn't found
  // gives undefined and a missing branch id gives NaN; both are falsy, so the answer falls back to
  // the main branch.
  const branchOf = ({ branchId, vehicleId, vehicleCode }: TermsQuery) => {
    const { vehicles } = world.use(createCity);
    if (vehicleCode !== undefined) return vehicles.findByCode(vehicleCode)?.branchId;
    if (vehicleId !== undefined) return vehicles.find(Number(vehicleId))?.branchId;
    return Number(branchId);
  };

  app.get<{ Querystring: TermsQuery }>('/termsandconditions', async ({ query }) => ({
    branchId: branchOf(query) || mainBranchId(),
    termsAndConditions: {
      termsAndConditionsText: 'Terms & Conditions',
      termsAndConditionsUrl: pageAddress(world.tenant, 'terms'),
      privacyGuidelinesText: 'Privacy Policy',
      privacyGuidelinesUrl: pageAddress(world.tenant, 'privacy'),
      additionalTermsAndConditionsText: '',
      additionalTermsAndConditionsUrl: '',
    },
  }));

  app.post<{ Querystring: { branchId?: string } }>('/termsandconditions', async (request) => {
    const branchId = Number(request.query.branchId) || mainBranchId();
    held.accept(riderOf(request), branchId);
    return { branchId };
  });
};
