import type { PushPaymentRequest } from '@/core/records/payment';
import { selectPayment } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { Images } from '@/ui/images';

export type PushMethod = PushPaymentRequest['pushMethod'];

/** The ways to pay on a bank's page, with their setting, name and picture. */
export const PUSH_METHODS = {
  SOFORT: { setting: 'sofort', name: 'Payment.sofort', picture: Images.sofortIcon },
  IDEAL: { setting: 'ideal', name: 'Payment.ideal', picture: Images.idealIcon },
  BANCONTACT: { setting: 'bancontact', name: 'Payment.bancontact', picture: Images.bancontactIcon },
  APAYA: { setting: 'apaya', name: 'Payment.apaya', picture: Images.apayaIcon },
} as const satisfies Record<PushMethod, object>;

/** Whether there is any way to pay besides the rider's saved source. */
export function selectHasOtherMethods(state: RootState) {
  const methods = selectPayment(state);
  return methods.applePay || Object.values(PUSH_METHODS).some(({ setting }) => methods[setting]);
}

export const getIsAsyncProvider = (method?: string): method is PushMethod =>
  Object.hasOwn(PUSH_METHODS, method ?? '');
