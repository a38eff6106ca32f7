/*
 * Puts a yes-or-no alert in front of ending a business group or a membership, and turns the choice
 * into a boolean.
 */
import { strings } from '@/core/texts/strings';
import { askAlert } from '@/platform/alert';
import type { AlertOptions } from '@/platform/alert/types';

/** Asks before a rider deletes their group or leaves another's. */
export async function askToEnd(how: 'delete' | 'leave', options?: AlertOptions): Promise<boolean> {
  const answer = await askAlert(
    strings('BusinessAccount.businessAccount'),
    strings(how === 'delete' ? 'BusinessAccount.deleteBusiness' : 'BusinessAccount.leaveBusiness'),
    [
      { text: strings('Bookings.alertNO'), style: 'cancel', answer: false },
      { text: strings('Bookings.alertYES'), answer: true },
    ],
    options,
  );
  // Anything but the Yes button's `true` counts as a no, so callers can go ahead on the result
  // alone.
  return answer === true;
}
