import { recall, remember } from '@/core/utils/recall';
import { HOUR } from '@/core/utils/time';

/*
 * What a stranger has followed waits until they are signed in, and a vehicle until their profile is whole. The device
 * remembers it: phones end the app while its rider reads the mail with their code, or is at their bank.
 */

const ENTRY = 'LINK_AFTER_SIGN_IN';

/** After that it may be somebody else who signs in, and a voucher would be theirs. */
const LONGEST_SIGN_UP = HOUR;

let kept: string | undefined;

export const keptLink = () => kept;

export function keepLink(link: string | undefined) {
  if (link === kept) return;
  kept = link;
  // A partner's token is no matter for the open storage.
  const isStorable = link && !link.includes('tavikToken');
  remember(ENTRY, isStorable ? `${Date.now()} ${link}` : '');
}

/** What waited when the app was closed. */
export async function loadKeptLink() {
  const [keptAt, link] = ((await recall(ENTRY)) ?? '').split(' ');
  if (Math.abs(Date.now() - Number(keptAt)) < LONGEST_SIGN_UP) kept ??= link;
}
