import type { RouteTable } from '@/core/navigation';
import { AddCreditCard, addCreditCardNavigationOptions } from './screens/AddCreditCard';
import {
  AllRecurringPayments,
  allRecurringPaymentsNavigationOptions,
} from './screens/AllRecurringPayments';
import { CreditCardDetails, creditCardDetailsNavigationOptions } from './screens/CreditCardDetails';
import { Ideal, idealNavigationOptions } from './screens/Ideal';
import { Insurance, insuranceNavigationOptions } from './screens/Insurance';
import { Invoices, invoicesScreenOptions } from './screens/Invoices';
import {
  IdealWebView,
  idealWebViewNavigationOptions,
  PaymentWebView,
  paymentWebViewNavigationOptions,
} from './screens/PaymentWebView';

export const paymentsRoutes = {
  AllRecurringPayments: () => ({
    component: AllRecurringPayments,
    options: allRecurringPaymentsNavigationOptions,
  }),
  AddCreditCard: () => ({ component: AddCreditCard, options: addCreditCardNavigationOptions }),
  CreditCardDetails: () => ({
    component: CreditCardDetails,
    options: creditCardDetailsNavigationOptions,
  }),
  Ideal: () => ({ component: Ideal, options: idealNavigationOptions }),
  IdealWebView: () => ({ component: IdealWebView, options: idealWebViewNavigationOptions }),
  PaymentWebView: () => ({ component: PaymentWebView, options: paymentWebViewNavigationOptions }),
  Invoices: () => ({ component: Invoices, options: invoicesScreenOptions }),
  Insurance: () => ({ component: Insurance, options: insuranceNavigationOptions }),
} satisfies RouteTable;
