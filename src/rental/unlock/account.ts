import { BUSINESS_TYPE, INTERNAL, PERSONAL_TYPE, TAVIK } from '@/core/constants';
import type { RentalRequest } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { selectRidesForBusiness } from '@/map/view/selectors';
import { askAlert } from '@/platform/alert';
import { selectBusinessCode } from '@/profile/business/store/selectors';
import { selectCustomer } from '@/signin/store/selectors';

export type Account = Required<Pick<RentalRequest, 'type' | 'userGroupCode' | 'source'>>;

const personal: Account = { type: PERSONAL_TYPE, userGroupCode: null, source: INTERNAL };
const tavik: Account = { ...personal, source: TAVIK };

/** Who can pay for this rider's ride, by the key of the button's text. */
export function selectAccounts(state: RootState): { key: string; account: Account }[] {
  const { signInMethods, paymentSourceIsAvailable } = selectCustomer(state);
  const partner = signInMethods?.includes(TAVIK) ? [{ key: 'tavik', account: tavik }] : [];
  if (partner.length > 0 && !paymentSourceIsAvailable) return partner;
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

/** Undefined when the system took the question away. */
export const askForAccount = (accounts: ReturnType<typeof selectAccounts>) =>
  askAlert(
    strings('Payment.chooseType'),
    strings(QUESTIONS[accounts.map(({ key }) => key).join()] ?? 'Payment.selectPaymentType'),
    accounts.map(({ key, account }) => ({ text: strings(`Payment.${key}`), answer: account })),
  );
