import type { RouteTable } from '@/core/navigation';
import { AddCreditCard, addCreditCardNavigationOptions } from './screens/AddCreditCard';
import { AllPayment, allPaymentsNavigationOptions } from './screens/AllPayment';
import {
  AllRecurringPayments,
  allRecurringPaymentsNavigationOptions,
} from './screens/AllRecurringPayments';
import { CreditCardDetails, creditCardDetailsNavigationOptions } from './screens/CreditCardDetails';
import { Ideal, idealNavigationOptions } from './screens/Ideal';
import { Insurance, insuranceNavigationOptions } from './screens/Insurance';
import { Invoices, invoicesScreenOptions } from './screens/Invoices';
import { Payment, paymentNavigationOptions } from './screens/Payment';
import {
  IdealWebView,
  idealWebViewNavigationOptions,
  PaymentWebView,
  paymentWebViewNavigationOptions,
} from './screens/PaymentWebView';
import { SignUpAllPayment, signUpAllPaymentNavigationOptions } from './screens/SignUpAllPayment';
import { SignUpFee, signUpFeeNavigationOptions } from './screens/SignUpFee';
import { SignUpProcessed, signUpProcessedNavigationOptions } from './screens/SignUpProcessed';
import { SignUpPromotion, signUpPromotionNavigationOptions } from './screens/SignUpPromotion';

export const paymentsRoutes = {
  Payment: { component: Payment, options: paymentNavigationOptions },
  AllRecurringPayments: {
    component: AllRecurringPayments,
    options: allRecurringPaymentsNavigationOptions,
  },
  AddCreditCard: { component: AddCreditCard, options: addCreditCardNavigationOptions },
  CreditCardDetails: { component: CreditCardDetails, options: creditCardDetailsNavigationOptions },
  AllPayments: { component: AllPayment, options: allPaymentsNavigationOptions },
  Ideal: { component: Ideal, options: idealNavigationOptions },
  IdealWebView: { component: IdealWebView, options: idealWebViewNavigationOptions },
  PaymentWebView: { component: PaymentWebView, options: paymentWebViewNavigationOptions },
  Invoices: { component: Invoices, options: invoicesScreenOptions },
  Insurance: { component: Insurance, options: insuranceNavigationOptions },
  SignUpAllPayment: { component: SignUpAllPayment, options: signUpAllPaymentNavigationOptions },
  SignUpFee: { component: SignUpFee, options: signUpFeeNavigationOptions },
  SignUpProcessed: { component: SignUpProcessed, options: signUpProcessedNavigationOptions },
  SignUpPromotion: { component: SignUpPromotion, options: signUpPromotionNavigationOptions },
} satisfies RouteTable;
