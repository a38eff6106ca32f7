/*
 * Ties the names of payment routes to their screens and header options. Each entry is a function,
 * so its object is built only when the navigation asks for it, and the options are handed over
 * uncalled. `satisfies` checks the table's shape while keeping the exact keys.
 */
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

/**
 * The keys are the names used in `navigate` and in the `RouteParams` that the screens declare, for
 * example `AddCreditCard`; rename them together.
 */
export const paymentsRoutes = {
  AllRecurringPayments: () => ({
    component: AllRecurringPayments,
    options: allRecurringPaymentsNavigationOptions,
  }),
  // The pages for entering a card or paying at a bank carry `begun: 'form'`; the lists and detail
  // pages don't.
  AddCreditCard: () => ({
    component: AddCreditCard,
    options: addCreditCardNavigationOptions,
    begun: 'form',
  }),
  CreditCardDetails: () => ({
    component: CreditCardDetails,
    options: creditCardDetailsNavigationOptions,
  }),
  Ideal: () => ({ component: Ideal, options: idealNavigationOptions, begun: 'form' }),
  IdealWebView: () => ({
    component: IdealWebView,
    options: idealWebViewNavigationOptions,
    begun: 'form',
  }),
  PaymentWebView: () => ({
    component: PaymentWebView,
    options: paymentWebViewNavigationOptions,
    begun: 'form',
  }),
  Invoices: () => ({ component: Invoices, options: invoicesScreenOptions }),
  Insurance: () => ({ component: Insurance, options: insuranceNavigationOptions }),
} satisfies RouteTable;
