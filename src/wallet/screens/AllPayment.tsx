/*
 * Offers the ways to pay for one package or pass and starts the purchase with the one chosen. The
 * offer comes in through the route params, while the settings and the payment store decide which
 * ways are shown. Saved sources and Apple Pay go through buyPackage, the bank methods through
 * postAsyncPayment, except for iDEAL, which has a screen of its own. Progress is read back from
 * the store, and the local type remembers which button it belongs to.
 */
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { PAYPAL } from '@/core/constants';
import { NavigationService, type ScreenProps, useLoad } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Package, PackagePurchaseRequest } from '@/core/records/wallet';
import { selectNavigation, selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { confirmPurchase, tellNoApplePay } from '@/payments/alerts';
import { AddSourceButton } from '@/payments/components/AddSourceButton';
import { ApplePayButton } from '@/payments/components/ApplePayButton';
import { MethodRow } from '@/payments/components/MethodRow';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { leadToPayer } from '@/payments/leadToPayer';
import { PUSH_METHODS, type PushMethod } from '@/payments/pushMethods';
import { paymentHeader } from '@/payments/screens/header';
import { getCreditCards, postAsyncPayment } from '@/payments/store/actions';
import {
  selectAsyncPaymentInProgress,
  selectDefaultSource,
  selectNeedsApplePay,
  selectPurchaseBranchId,
} from '@/payments/store/selectors';
import { applePay } from '@/platform/applePay';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { buyPackage } from '../store/actions';
import { selectBuyPackageInProgress, selectPackageCode } from '../store/selectors';

/**
 * Merges the params of this route into the shared RouteParams interface, so navigation and
 * ScreenProps know their type. A caller selling plain credit can leave timePass out.
 */
declare module '@/core/navigation/params' {
  interface RouteParams {
    AllPayments: { selectedPackage: Package & { timePass?: boolean } };
  }
}

export const allPaymentsNavigationOptions = () =>
  paymentHeader({ title: 'Navigation.paymentMethod', onBack: NavigationService.back });

/**
 * 'PACKAGES' stands for charging the saved default source.
 */
type Method = 'PACKAGES' | 'APPLEPAY' | PushMethod;

/**
 * The order here is the order on the screen. A push method that isn't listed is not offered,
 * whatever the settings say.
 */
const BANK_METHODS: PushMethod[] = ['IDEAL', 'SOFORT', 'BANCONTACT', 'APAYA'];

/** The ways to pay for a package or ride pass. */
export function AllPayment({ route }: ScreenProps<'AllPayments'>) {
  const { selectedPackage } = route.params;
  const { timePass } = selectedPackage;
  const p = paymentStyles(Colors.colors);
  const store = useStore();
  const dispatch = useDispatch();
  const methods = useSelector(selectPayment);
  const { wallet } = useSelector(selectNavigation);
  const source = useSelector(selectDefaultSource);
  const needsApplePay = useSelector(selectNeedsApplePay);
  // The code kept in the store wins over the one from the route, which only fills in when the
  // store has none.
  const packageCode = useSelector(selectPackageCode) || selectedPackage.code;
  const branchId = useSelector(selectPurchaseBranchId);
  const isBuying = useSelector(selectBuyPackageInProgress);
  const isPushing = useSelector(selectAsyncPaymentInProgress);
  const [type, setType] = useState<Method>();
  // Starts as true because the button has to be mounted before it can report, through
  // onApplePayNotEnabled, that Apple Pay can't be used. That report then removes it.
  const [hasApplePay, setHasApplePay] = useState(true);

  useHardwareBack(NavigationService.back);
  // Reads the state from the store itself, so the effect doesn't depend on needsApplePay and the
  // alert isn't repeated when that value changes later.
  useEffect(() => {
    if (!applePay.existsHere && selectNeedsApplePay(store.getState())) tellNoApplePay();
  }, [store]);
  useLoad(() => void dispatch(getCreditCards()));

  const confirm = (method: Method, action: { type: string }) =>
    confirmPurchase(() => {
      // Set along with the dispatch, once the purchase is confirmed, so a cancelled confirmation
      // leaves no method marked.
      setType(method);
      dispatch(action);
    });

  const order = { packageCode, timePass };
  const buy = (method: Method, payment?: Partial<PackagePurchaseRequest>) =>
    confirm(method, buyPackage({ packageToBuy: { ...order, ...payment }, skipRedirection: true }));
  // iDEAL leaves for its own screen without a confirmation here. The other methods are confirmed
  // first and carry the branch as well.
  const push = (pushMethod: PushMethod) =>
    pushMethod === 'IDEAL'
      ? NavigationService.navigate('Ideal', { code: packageCode })
      : confirm(pushMethod, postAsyncPayment({ ...order, branchId, pushMethod }));

  // While one way is paying, no other can be chosen.
  const isBusy = isBuying || isPushing;
  // While SOFORT is paying, its row is in progress and all rows are disabled. The check of isBusy
  // matters for inProgress, since type keeps its last value after a payment has ended.
  const stateOf = (method: Method) => ({
    inProgress: isBusy && type === method,
    disabled: isBusy,
  });

  // A time pass is not charged to the saved source here, nor is anything when that source needs
  // Apple Pay, which has its own button.
  const canCharge = wallet && source && !needsApplePay && !timePass;
  const banks = BANK_METHODS.filter((method) => methods[PUSH_METHODS[method].setting]);
  return (
    <ScrollView style={p.screen} contentContainerStyle={p.rows}>
      {canCharge && (
        <MethodRow
          {...stateOf('PACKAGES')}
          source={source}
          text={strings(source.type === PAYPAL ? 'Payment.payPal' : 'Payment.creditCard')}
          onPress={() => buy('PACKAGES')}
        />
      )}
      {methods.applePay && hasApplePay && (
        <ApplePayButton
          {...stateOf('APPLEPAY')}
          offer={selectedPackage}
          label={packageCode}
          onPaymentSuccess={(token) => buy('APPLEPAY', { token, paymentType: 'APPLEPAY' })}
          onApplePayNotEnabled={() => setHasApplePay(false)}
        />
      )}
      {banks.map((method) => (
        <MethodRow
          key={method}
          {...stateOf(method)}
          picture={PUSH_METHODS[method].picture}
          text={strings(PUSH_METHODS[method].name)}
          onPress={() => push(method)}
        />
      ))}
      {!(canCharge || hasApplePay || banks.length) && <AddSourceButton onPress={leadToPayer} />}
    </ScrollView>
  );
}
