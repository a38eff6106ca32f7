import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { storage } from '@/platform/storage';

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);

/** A purchase that the rider was sent to their bank for, and of which no way back has told yet. */
interface PurchaseAtBank {
  /** By their referral code. A sign-out stops no bank, and they may sign in again at once. */
  rider: string;
  packageCode: string;
  /** So long the bank may still take the money. */
  end: number;
  /** The bank itself pays. Else it confirms a card, which says nothing about such a payment. */
  isPush: boolean;
  /** It settles the sign-up fee, of which there is but one, whichever package pays it. */
  paysFee?: boolean;
}

/** What the rider has left the app for, to a bank or provider. The device keeps it for the next start. */
export interface UnderWay {
  /** When the payment that was begun last counts as lost; 0 when there is none to wait for. */
  asyncPaymentEnd: number;
  /** The last one opened stands last. */
  purchasesAtBank: PurchaseAtBank[];
  /**
   * For whom a source is being added: the link back does not say. Riders go by their referral code.
   * `known` are the ids of the sources that were there before.
   */
  awaitedSource: { rider: string; userGroupId?: number; known?: string[] } | null;
}

const END_ASYNC_PAYMENT = 'endAsyncPayment';
const PURCHASES_AT_BANK = 'purchasesAtBank';
const AWAITED_SOURCE = 'awaitedSource';

/** Times stored as text are English, whatever language the app speaks. */
const TIME_FORMAT = 'MMMM Do YYYY, h:mm:ss a';

export async function loadUnderWay(): Promise<UnderWay> {
  const end = dayjs(await storage.getItem(END_ASYNC_PAYMENT), TIME_FORMAT, 'en');
  return {
    asyncPaymentEnd: end.isValid() ? end.valueOf() : 0,
    purchasesAtBank: JSON.parse((await storage.getItem(PURCHASES_AT_BANK)) ?? '[]'),
    awaitedSource: JSON.parse((await storage.getItem(AWAITED_SOURCE)) ?? 'null'),
  };
}

export const storeUnderWay = ({ asyncPaymentEnd, purchasesAtBank, awaitedSource }: UnderWay) =>
  Promise.all([
    storage.setItem(END_ASYNC_PAYMENT, dayjs(asyncPaymentEnd).locale('en').format(TIME_FORMAT)),
    storage.setItem(PURCHASES_AT_BANK, JSON.stringify(purchasesAtBank)),
    storage.setItem(AWAITED_SOURCE, JSON.stringify(awaitedSource)),
  ]);
