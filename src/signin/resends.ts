import { recall, remember } from '@/core/utils/recall';
import { MINUTE } from '@/core/utils/time';

/* Text messages cost money, so the code can be resent only a few times. Each number's count is stored on the device. */

export const MOST_RESENDS = 3;
const MINUTES_TO_FORGET = 60;

/** How often the code was resent to this number. The count starts over an hour after the last time. */
export async function countResends(phoneNumber: string): Promise<number> {
  const latest = Date.parse((await recall(`lastResend${phoneNumber}`)) ?? '');
  if (Math.floor((Date.now() - latest) / MINUTE) > MINUTES_TO_FORGET) return 0;
  return Number(await recall(`resend${phoneNumber}`)) || 0;
}

export async function noteResends(phoneNumber: string, count: number): Promise<void> {
  await remember(`resend${phoneNumber}`, String(count));
  await remember(`lastResend${phoneNumber}`, new Date(Date.now()).toISOString());
}
