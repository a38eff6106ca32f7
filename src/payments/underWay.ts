import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { storage } from '@/platform/storage';

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);

/** What the rider is confirming at a bank or provider, outside the app. Stored, because the phone may end the app. */
export interface UnderWay {
  /** The time until which a payment or a new source may still arrive; 0 if the app awaits neither. */
  asyncPaymentEnd: number;
  /** The payer for whom a source is being added. The link that leads back to the app doesn't name them. */
  awaitedSource: { userGroupId?: number } | null;
}

const END_ASYNC_PAYMENT = 'endAsyncPayment';
const AWAITED_SOURCE = 'awaitedSource';

/** The stored text is English, whatever language the app speaks. */
const TIME_FORMAT = 'MMMM Do YYYY, h:mm:ss a';

export async function loadUnderWay(): Promise<UnderWay> {
  const end = dayjs(await storage.getItem(END_ASYNC_PAYMENT), TIME_FORMAT, 'en');
  return {
    asyncPaymentEnd: end.isValid() ? end.valueOf() : 0,
    awaitedSource: JSON.parse((await storage.getItem(AWAITED_SOURCE)) ?? 'null'),
  };
}

export const storeUnderWay = ({ asyncPaymentEnd, awaitedSource }: UnderWay) =>
  Promise.all([
    storage.setItem(END_ASYNC_PAYMENT, dayjs(asyncPaymentEnd).locale('en').format(TIME_FORMAT)),
    storage.setItem(AWAITED_SOURCE, JSON.stringify(awaitedSource)),
  ]);
