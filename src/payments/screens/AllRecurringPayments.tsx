/*
 * Lets the rider choose between card, Apple Pay and PayPal as a new source, and carries the payer
 * along to whichever is chosen. If the tenant's settings have `dropIn`, there is nothing to choose
 * here, and the page gives way to `AddCreditCard`.
 */
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectPayment } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { tellSourceAdded } from '../alerts';
import { paymentStyles } from '../components/paymentStyles';
import { AddApplePayRow, AddCardRow, AddPaypalRow } from '../components/SourceRows';
import { addApplePay } from '../store/actions';
import { paymentHeader, toWallet } from './header';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /**
     * Borrowed from `AddCreditCard`, because the same payer is passed on to it unchanged.
     */
    AllRecurringPayments: RouteParams['AddCreditCard'];
  }
}

export const allRecurringPaymentsNavigationOptions = () =>
  paymentHeader({ title: 'Navigation.paymentMethod', onBack: toWallet });

/** The kinds of source that a rider can add, for themselves or for their group. */
export function AllRecurringPayments({ navigation, route }: ScreenProps<'AllRecurringPayments'>) {
  const { routeName, userGroupId } = route.params;
  const p = paymentStyles(Colors.colors);
  const dispatch = useDispatch();
  const { dropIn } = useSelector(selectPayment);
  useHardwareBack(NavigationService.back);

  const payer = { routeName, userGroupId };

  // Replaces this empty page, so that "Back" doesn't lead to it.
  const forward = useEffectEvent(() => dropIn && navigation.replace('AddCreditCard', payer));
  // Runs once after mounting. The effect event reads the current `dropIn` and payer without making
  // them dependencies, and the braces keep its result from being returned as a clean-up.
  useEffect(() => {
    forward();
  }, []);

  // Fills the screen until the replacement has happened. It comes after the hooks, which must run
  // on each render.
  if (dropIn) return <View style={p.screen} />;
  return (
    <ScrollView style={p.screen} contentContainerStyle={p.rows}>
      <AddCardRow {...payer} />
      <AddApplePayRow
        onAuthorised={(token) => {
          // Leaves the page as soon as Apple Pay has authorised; the outcome then reaches the
          // rider through `tellSourceAdded`, wherever they are.
          NavigationService.back();
          dispatch(addApplePay({ token, userGroupId, onAdded: tellSourceAdded }));
        }}
      />
      <AddPaypalRow userGroupId={userGroupId} />
    </ScrollView>
  );
}
