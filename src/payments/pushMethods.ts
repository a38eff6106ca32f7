import type { PushPaymentRequest } from '@/core/records/payment';
import { Images } from '@/ui/images';

export type PushMethod = PushPaymentRequest['pushMethod'];

/** The ways to pay on a bank's page: each one's switch in the settings, name and picture. */
export const PUSH_METHODS = {
  SOFORT: { setting: 'sofort', name: 'Payment.sofort', picture: Images.sofortIcon },
  IDEAL: { setting: 'ideal', name: 'Payment.ideal', picture: Images.idealIcon },
  BANCONTACT: { setting: 'bancontact', name: 'Payment.bancontact', picture: Images.bancontactIcon },
  APAYA: { setting: 'apaya', name: 'Payment.apaya', picture: Images.apayaIcon },
} as const satisfies Record<PushMethod, object>;

export const getIsAsyncProvider = (method?: string): method is PushMethod =>
  Object.hasOwn(PUSH_METHODS, method ?? '');
