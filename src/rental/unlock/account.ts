/*
 * Works out which accounts can pay for a ride and settles on one. The list is built from the state
 * alone. A single entry is taken silently, and otherwise an alert offers one button for each
 * entry. The entries' keys choose both the wording of the question and the texts of the buttons.
 */
import { BUSINESS_TYPE, INTERNAL, PERSONAL_TYPE, TAVIK } from '@/core/constants';
import type { RentalRequest } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { getIsOnlyTavikUser, getIsTavikUser } from '@/core/utils/tavik';
import { selectRidesForBusiness } from '@/map/view/selectors';
import { askAlert } from '@/platform/alert';
import { selectBusinessCode } from '@/profile/business/store/selectors';
import { selectCustomer } from '@/signin/store/selectors';

export type Account = Required<Pick<RentalRequest, 'type' | 'userGroupCode' | 'source'>>;

/**
 * Both have the personal type and differ only in their source, so a search by type can't tell them
 * apart.
 */
const personal: Account = { type: PERSONAL_TYPE, userGroupCode: null, source: INTERNAL };
const tavik: Account = { ...personal, source: TAVIK };

/** The accounts that can pay for the ride, by the key of their button's text. */
export function selectAccounts(state: RootState): { key: string; account: Account }[] {
  const customer = selectCustomer(state);
  const partner = getIsTavikUser(customer) ? [{ key: 'tavik', account: tavik }] : [];
  // Returns before the personal and business accounts are added, whatever groups the rider has.
  if (getIsOnlyTavikUser(customer)) return partner;
  const userGroupCode = selectBusinessCode(state) ?? null;
  const business: Account = { type: BUSINESS_TYPE, userGroupCode, source: null };
  return [
    { key: 'personal', account: personal },
    ...(selectRidesForBusiness(state) ? [{ key: 'business', account: business }] : []),
    ...partner,
  ];
}

/**
 * The keys are joined in the order of `selectAccounts`, so a new order there needs new entries
 * here. All three together, 'personal,business,tavik', have no entry and get the general question.
 */
const QUESTIONS: Record<string, string> = {
  'personal,business': 'Payment.personalOrBusiness',
  'personal,tavik': 'Payment.personalOrTavik',
};

/** Who pays: asks if there is a choice. Undefined when the question was dismissed. */
export async function findAccount(
  state: RootState,
  onAsk: (isAsking: boolean) => void,
): Promise<Account | undefined> {
  const accounts = selectAccounts(state);
  if (accounts.length === 1) return accounts[0]?.account;
  const question = QUESTIONS[accounts.map(({ key }) => key).join()] ?? 'Payment.selectPaymentType';
  // Tells the caller that the alert is open, which happens only if there is a choice.
  onAsk(true);
  const account = await askAlert<Account | undefined>(
    strings('Payment.chooseType'),
    strings(question),
    accounts.map(({ key, account: answer }) => ({ text: strings(`Payment.${key}`), answer })),
  );
  onAsk(false);
  return account;
}
