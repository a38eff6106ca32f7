import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { PAYPAL } from '@/core/constants';
import { NavigationService, type ScreenProps, useLoad, useReload } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Package, PackagePurchaseRequest } from '@/core/records/wallet';
import { selectNavigation, selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { applePayAdvice, confirmPurchase, tellNoApplePay } from '@/payments/alerts';
import { ApplePayButton } from '@/payments/components/ApplePayButton';
import { MethodRow } from '@/payments/components/MethodRow';
import { NoPayer } from '@/payments/components/NoPayer';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { PUSH_METHODS, type PushMethod } from '@/payments/pushMethods';
import { paymentHeader } from '@/payments/screens/header';
import { getCreditCards, postAsyncPayment } from '@/payments/store/actions';
import {
  selectAsyncPaymentInProgress,
  selectDefaultSource,
  selectNeedsApplePay,
  selectPriceText,
} from '@/payments/store/selectors';
import { applePay } from '@/platform/applePay';
import { NoRows } from '@/ui/components/LoadStates';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { buyPackage, getPackages, getRidePasses } from '../store/actions';
import {
  selectBuyPackageInProgress,
  selectPackageCode,
  selectPackagesLoad,
  selectRidePassesLoad,
} from '../store/selectors';

declare module '@/core/navigation/params' {
  interface RouteParams {
    AllPayments: { selectedPackage: Package & { timePass?: boolean } };
  }
}

export const allPaymentsNavigationOptions = () =>
  paymentHeader({ title: 'Navigation.paymentMethod', onBack: NavigationService.back });

type Method = 'PACKAGES' | 'APPLEPAY' | PushMethod;

const BANK_METHODS: PushMethod[] = ['IDEAL', 'SOFORT', 'BANCONTACT', 'APAYA'];

/** How to pay for one package or ride pass. */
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
  const packageCode = useSelector(selectPackageCode) || selectedPackage.code;
  const price = useSelector((state) => selectPriceText(state, packageCode));
  const load = useSelector((state) =>
    timePass ? selectRidePassesLoad(state) : selectPackagesLoad(state),
  );
  const isBuying = useSelector(selectBuyPackageInProgress);
  const isPushing = useSelector(selectAsyncPaymentInProgress);
  const [type, setType] = useState<Method>();
  const [hasApplePay, setHasApplePay] = useState(true);

  useHardwareBack(NavigationService.back);
  useEffect(() => {
    if (!applePay.existsHere && selectNeedsApplePay(store.getState())) tellNoApplePay();
  }, [store]);
  useLoad(() => void dispatch(getCreditCards()));
  const loadOffers = () =>
    void dispatch(timePass ? getRidePasses() : getPackages({ forceReload: true }));
  useReload(loadOffers);

  const confirm = (method: Method, action: { type: string }) => {
    const onPress = () => {
      setType(method);
      dispatch(action);
    };
    confirmPurchase(price, onPress, { cancelable: false });
  };

  const order = { packageCode, timePass };
  const buy = (method: Method, payment?: Partial<PackagePurchaseRequest>) =>
    confirm(
      method,
      buyPackage({ price, packageToBuy: { ...order, ...payment }, skipRedirection: true }),
    );
  const push = (pushMethod: PushMethod) =>
    pushMethod === 'IDEAL'
      ? NavigationService.navigate('Ideal', { code: packageCode })
      : confirm(pushMethod, postAsyncPayment({ ...order, pushMethod, price }));

  // While one way is paying, no other can pay for the same package.
  const isBusy = isBuying || isPushing;
  const stateOf = (method: Method) => ({
    inProgress: isBusy && type === method,
    disabled: isBusy,
  });

  if (!price) {
    return (
      <View style={p.screen}>
        <NoRows
          load={load}
          onRetry={loadOffers}
          icon="package"
          text={strings('Balance.noPackages')}
        />
      </View>
    );
  }
  const paysBySource = wallet && source && !needsApplePay && !timePass;
  const paysByApplePay = methods.applePay && hasApplePay;
  const banks = BANK_METHODS.filter((method) => methods[PUSH_METHODS[method].setting]);
  return (
    <ScrollView style={p.screen} contentContainerStyle={p.rows}>
      {paysBySource && (
        <MethodRow
          {...stateOf('PACKAGES')}
          source={source}
          text={strings(source.type === PAYPAL ? 'Payment.payPal' : 'Payment.creditCard')}
          onPress={() => buy('PACKAGES')}
        />
      )}
      {paysByApplePay && (
        <ApplePayButton
          {...stateOf('APPLEPAY')}
          packageCode={packageCode}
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
      {!paysBySource && !paysByApplePay && banks.length === 0 && (
        <>
          <Text style={p.description}>{applePayAdvice()}</Text>
          <NoPayer />
        </>
      )}
    </ScrollView>
  );
}
