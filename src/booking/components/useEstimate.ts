/*
 * Asks the server what an extended booking costs with the draft's end time, and writes the answer
 * to the draft as a separate step. The first function reads the draft from the store at the moment
 * of the call and stores nothing; the second stores a result that the caller still wants.
 */
import { recordOf, UnexpectedAnswer } from '@/core/client/answers';
import { estimateProlongation } from '@/core/endpoints/bookings';
import { useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { setBookingData } from '@/map/store/actions';
import { selectBookingData } from '@/map/store/selectors';
import type { BookingData } from '@/map/store/state';
import { inUtc } from '../store/request';
import { useAdditions } from './useAdditions';

/** The part of an extension's draft with prices, and the end for which they hold. */
type Estimate = Pick<BookingData, 'vehicle' | 'additions' | 'endTime'>;

async function estimate({ editedBooking, endTime, vehicle }: BookingData): Promise<Estimate> {
  // Cuts a ".000" out of the text: 10:30:00.000Z would be sent as 10:30:00Z.
  const end = inUtc(endTime).replace('.000', '');
  const answer = recordOf(await estimateProlongation(editedBooking?.id ?? 0, end));
  const { pricing, additions, currency } = answer;
  // Without a time price the promise rejects, so the caller gets no half-filled estimate to keep.
  if (!pricing?.timePrice) throw new UnexpectedAnswer(strings('Alert.somethingWentWrong'));
  const { timeTotalGross: grossPrice, timeTotalNet: netPrice } = pricing.timePrice;
  // A draft without a vehicle passes its empty value through.
  const priced = vehicle && { ...vehicle, pricing, grossPrice, netPrice };
  return {
    vehicle: priced && { ...priced, currency: currency ?? vehicle.currency },
    additions,
    endTime,
  };
}

/** Loads what the ride costs with the draft's end. */
export function useEstimate() {
  const store = useStore();
  const { ask: askForAdditions } = useAdditions();
  return {
    estimate: () => estimate(selectBookingData(store.getState())),
    keep(estimated: Estimate) {
      store.dispatch(setBookingData(estimated));
      // Not every estimate has the extras.
      if (!estimated.additions) askForAdditions();
    },
  };
}
