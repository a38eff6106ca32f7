import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { storage } from '@/platform/storage';

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);

/** What the rider has left the app for, at a bank or provider. Stored for the next start. */
export interface UnderWay {
  /** Until when a bank may still pay or a source arrive; 0 when nothing is awaited. */
  asyncPaymentEnd: number;
  /** The payer for whom a source is being added: the link back doesn't say. */
  awaitedSource: { userGroupId?: number } | null;
}

const END_ASYNC_PAYMENT = 'endAsyncPayment';
const AWAITED_SOURCE = 'awaitedSource';

/** Times stored as text are English, whatever language the app speaks. */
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
