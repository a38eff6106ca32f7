/*
 * Draws the progress bar of signing up with its state fixed at 2 and its length worked out anew at
 * each render.
 */
import { strings } from '@/core/texts/strings';
import { calculateProgressBar } from '@/core/utils/profile';
import { ProgressBar } from '@/ui/components/ProgressBar';

const place = { alignSelf: 'center', paddingBottom: 24 } as const;

/** Paying is the second stage of signing up. */
export const PaymentProgress = () => (
  <ProgressBar
    title={strings('Profile.method')}
    state={2}
    length={calculateProgressBar()}
    customProgressBar={place}
  />
);
