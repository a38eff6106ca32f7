import { recall, remember } from '@/core/utils/recall';
import { HOUR } from '@/core/utils/time';

/*
 * A link waits until its rider has signed in, and a vehicle's until their profile is complete. The device stores it:
 * phones end the app while a rider reads the mail with their code, or is at their bank.
 */

const ENTRY = 'LINK_AFTER_SIGN_IN';

/** After that somebody else may sign in, and a voucher would be theirs. */
const LONGEST_SIGN_UP = HOUR;

let kept: string | undefined;

export const keptLink = () => kept;

export function keepLink(link: string | undefined) {
  if (link === kept) return;
  kept = link;
  // A partner's token does not belong into the open storage.
  const isStorable = link && !link.includes('tavikToken');
  remember(ENTRY, isStorable ? `${Date.now()} ${link}` : '');
}

/** Restores the link that waited when the app was closed. */
export async function loadKeptLink() {
  const [keptAt, link] = ((await recall(ENTRY)) ?? '').split(' ');
  if (Math.abs(Date.now() - Number(keptAt)) < LONGEST_SIGN_UP) kept ??= link;
}
