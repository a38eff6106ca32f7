import { recall, remember } from '@/core/utils/recall';
import { HOUR } from '@/core/utils/time';

/*
 * A link waits until the rider has signed in, and a link to a vehicle also until their profile is complete. It is
 * stored, because phones may end the app while the rider reads a code in another app or is on their bank's page.
 */

const ENTRY = 'LINK_AFTER_SIGN_IN';

/** After that time somebody else may sign in, who would get the first rider's voucher. */
const LONGEST_SIGN_UP = HOUR;

let kept: string | undefined;

export const keptLink = () => kept;

export function keepLink(link: string | undefined) {
  if (link === kept) return;
  kept = link;
  // This storage is not encrypted, so a partner's token must not be in it.
  const isStorable = link && !link.includes('tavikToken');
  remember(ENTRY, isStorable ? `${Date.now()} ${link}` : '');
}

/** Restores the link that waited when the app was closed. */
export async function loadKeptLink() {
  const [keptAt, link] = ((await recall(ENTRY)) ?? '').split(' ');
  if (Math.abs(Date.now() - Number(keptAt)) < LONGEST_SIGN_UP) kept ??= link;
}
