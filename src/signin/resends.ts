import { recall, remember } from '@/core/utils/recall';
import { MINUTE } from '@/core/utils/time';

/* Text messages cost money, so a number gets only a few codes again. The count is stored. */

export const MOST_RESENDS = 3;
const MINUTES_TO_FORGET = 60;

/** How often this number was sent a code again. An hour after the latest one it starts anew. */
export async function countResends(phoneNumber: string): Promise<number> {
  const latest = Date.parse((await recall(`lastResend${phoneNumber}`)) ?? '');
  if (Math.floor((Date.now() - latest) / MINUTE) > MINUTES_TO_FORGET) return 0;
  return Number(await recall(`resend${phoneNumber}`)) || 0;
}

export async function noteResends(phoneNumber: string, count: number): Promise<void> {
  await remember(`resend${phoneNumber}`, String(count));
  await remember(`lastResend${phoneNumber}`, new Date(Date.now()).toISOString());
}
