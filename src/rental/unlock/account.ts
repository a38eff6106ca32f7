import { BUSINESS_TYPE, INTERNAL, PERSONAL_TYPE, TAVIK } from '@/core/constants';
import type { RentalRequest } from '@/core/records/rental';
import type { StoreAccess } from '@/core/store/access';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { getIsOnlyTavikUser, getIsTavikUser } from '@/core/utils/tavik';
import { delay } from '@/core/utils/values';
import { selectRidesForBusiness } from '@/map/view/selectors';
import { askAlert } from '@/platform/alert';
import { getAllBusinesses } from '@/profile/business/store/actions';
import {
  selectBusinessCode,
  selectIsPayerAwaited,
  selectIsPayerUnknown,
} from '@/profile/business/store/selectors';
import { selectCustomer } from '@/signin/store/selectors';

export type Account = Required<Pick<RentalRequest, 'type' | 'userGroupCode' | 'source'>>;

const personal: Account = { type: PERSONAL_TYPE, userGroupCode: null, source: INTERNAL };
const tavik: Account = { ...personal, source: TAVIK };

/** Who can pay for this rider's ride, by the key of the button's text. */
export function selectAccounts(state: RootState): { key: string; account: Account }[] {
  const customer = selectCustomer(state);
  const partner = getIsTavikUser(customer) ? [{ key: 'tavik', account: tavik }] : [];
  if (getIsOnlyTavikUser(customer)) return partner;
  const userGroupCode = selectBusinessCode(state) ?? null;
  const business: Account = { type: BUSINESS_TYPE, userGroupCode, source: null };
  return [
    { key: 'personal', account: personal },
    ...(selectRidesForBusiness(state) ? [{ key: 'business', account: business }] : []),
    ...partner,
  ];
}

const QUESTIONS: Record<string, string> = {
  'personal,business': 'Payment.personalOrBusiness',
  'personal,tavik': 'Payment.personalOrTavik',
};

/**
 * Who pays: asks where there is a choice, and where nobody could find out whether there is one. Undefined
 * when the rider gave up, or the system took the question away.
 */
export async function findAccount(
  { dispatch, getState }: StoreAccess,
  onAsk: (isAsking: boolean) => void = () => {},
): Promise<Account | undefined> {
  if (selectIsPayerUnknown(getState()) && !selectIsPayerAwaited(getState())) {
    dispatch(getAllBusinesses());
  }
  while (selectIsPayerAwaited(getState())) await delay(200);

  const accounts = selectAccounts(getState());
  const isUnknown = selectIsPayerUnknown(getState());
  if (accounts.length === 1 && !isUnknown) return accounts[0]?.account;
  const question = QUESTIONS[accounts.map(({ key }) => key).join()] ?? 'Payment.selectPaymentType';
  const buttons = accounts.map(({ key, account }) => ({
    text: strings(`Payment.${key}`),
    answer: account,
  }));
  onAsk(true);
  const account = await askAlert<Account | undefined>(
    strings('Payment.chooseType'),
    strings(isUnknown ? 'Payment.companyUnknown' : question),
    isUnknown ? [...buttons, { text: strings('Map.cancel'), answer: undefined }] : buttons,
  );
  onAsk(false);
  return account;
}
