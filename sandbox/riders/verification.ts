import { randomUUID } from 'node:crypto';
import type { VerificationInitResponse } from '../../src/core/records/customer.ts';
import { notFound, refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import type { Rider } from './riders.ts';

type Way = VerificationInitResponse['type'];
export const DECISIONS = ['VERIFIED', 'RETRY', 'REJECTED'] as const;
type Decision = (typeof DECISIONS)[number];

export const DOCUMENTS = ['ADDRESS', 'LICENCE'];

/** How long staff and services take to decide. */
export const DECISION_TIME = 30_000;

/** Whether the tenant checks licences. One that doesn't lets riders drive without. */
export function checksLicences({ settings }: World): boolean {
  const { verification, veriff, manualDrivingLicenseVerification } = settings.get('navigation');
  return Boolean(verification && (veriff || manualDrivingLicenseVerification));
}

/** Checks of licences and documents: "PROCESSING" at once, decided later by the clock. */
export function createVerification(world: World) {
  const { clock, settings } = world;
  /** The open checks, by token. */
  const checks = new Map<string, Rider>();
  const handedIn = new Map<Rider, Set<string>>();
  let waiting: { due: number; decide(): void }[] = [];

  const later = (decide: () => void) => waiting.push({ due: clock.now() + DECISION_TIME, decide });

  const verification = {
    way: (world.tenant.slug === 'harbour' ? 'ONFIDO_WEB' : 'VERIFF_SDK') as Way,
    /** Overrules the choice in the next check that is finished. */
    nextDecision: undefined as Decision | undefined,

    advance() {
      const over = waiting.filter(({ due }) => due <= clock.now());
      waiting = waiting.filter((each) => !over.includes(each));
      for (const { decide } of over) decide();
    },

    begin(rider: Rider): string {
      const token = randomUUID();
      checks.set(token, rider);
      return token;
    },

    isOpen: (token: string) => checks.has(token),

    /** Called by the identity check itself, never by the app. */
    finish(token: string, chosen: Decision = 'VERIFIED') {
      verification.advance();
      const rider = checks.get(token) ?? notFound('open check');
      if (!['UNVERIFIED', 'RETRY', 'REJECTED'].includes(rider.customer.licenseVerificationState)) {
        refuse(409, 'U150', 'This license has been checked already.');
      }
      const decision = verification.nextDecision ?? chosen;
      verification.nextDecision = undefined;
      checks.delete(token);
      rider.customer.licenseVerificationState = 'PROCESSING';
      later(() => {
        rider.customer.licenseVerificationState = decision;
      });
    },

    /** Staff look at the documents once every kind that the tenant asks for is in. */
    handIn(rider: Rider, kinds: string[]) {
      const held = new Set([...(handedIn.get(rider) ?? []), ...kinds]);
      handedIn.set(rider, held);
      const { manualVerification, manualDrivingLicenseVerification } = settings.get('navigation');
      if (!manualVerification && !manualDrivingLicenseVerification) return;
      const asked = manualVerification ? DOCUMENTS : ['LICENCE'];
      const isUnderWay = ['PROCESSING', 'VERIFIED'].includes(
        rider.customer.manualVerificationState,
      );
      if (isUnderWay || !asked.every((kind) => held.has(kind))) return;
      rider.customer.manualVerificationState = 'PROCESSING';
      later(() => {
        rider.customer.manualVerificationState = 'VERIFIED';
        if (manualDrivingLicenseVerification) rider.customer.licenseVerificationState = 'VERIFIED';
      });
    },
  };
  return verification;
}
