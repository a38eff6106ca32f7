import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { storage } from '@/platform/storage';

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);

/** When a payment that was handed to the rider's bank counts as lost. */
const END_ASYNC_PAYMENT = 'endAsyncPayment';

/** Times stored as text are English, whatever language the app speaks. */
const TIME_FORMAT = 'MMMM Do YYYY, h:mm:ss a';

/** The end of the time in which a started bank payment may still arrive; 0 when none was started. */
export async function getAsyncPaymentEnd(): Promise<number> {
  const end = dayjs(await storage.getItem(END_ASYNC_PAYMENT), TIME_FORMAT, 'en');
  return end.isValid() ? end.valueOf() : 0;
}

export const setAsyncPaymentEnd = (minutesFromNow: number) =>
  storage.setItem(
    END_ASYNC_PAYMENT,
    dayjs(Date.now()).add(minutesFromNow, 'minute').locale('en').format(TIME_FORMAT),
  );
