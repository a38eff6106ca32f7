/*
 * Forms the wallet's main page, where balance, extras, vouchers and payment sources come together.
 * On loading it requests all their data at once, and each part draws on its own selectors as the
 * answers arrive. Extras lead either to a sheet on this page or to a page that introduces them,
 * depending on whether the rider has them. Links arriving at this route are passed both to the
 * payment return and to the business handler, which can open the business sheet.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService, useLink, useLoad } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getRentalAdditions } from '@/map/store/actions';
import { AddSourceButton } from '@/payments/components/AddSourceButton';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { SourceStrip } from '@/payments/components/SourceStrip';
import { followPaymentReturn } from '@/payments/paymentReturn';
import { paymentHeader, toMap } from '@/payments/screens/header';
import { DamageProtectionModal } from '@/payments/sheets/DamageProtectionModal';
import { getCreditCards, requestUnpaidInvoices } from '@/payments/store/actions';
import {
  selectAreCardsLoading,
  selectBalanceCurrency,
  selectCards,
  selectIsAddingSource,
  selectShowsSources,
} from '@/payments/store/selectors';
import { BusinessView } from '@/profile/business/sheets/BusinessView';
import { getAllBusinesses } from '@/profile/business/store/actions';
import { useBusinessLink } from '@/profile/business/useBusinessLink';
import { getCustomer } from '@/signin/store/actions';
import { selectHaveBalancesFailed, selectIsRoaming } from '@/signin/store/selectors';
import { Text } from '@/ui/components/Text';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { pageStyles } from '@/ui/theme/pageStyles';
import { BalanceInfo } from '../components/BalanceInfo';
import { type Extra, InfoView } from '../components/InfoView';
import { RoamingActiveCard } from '../components/RoamingActiveCard';
import { WalletRows } from '../components/WalletRows';
import { MembershipView } from '../sheets/MembershipView';
import { getConstraintVouchers, getMembership } from '../store/actions';
import { selectCredit, selectMembership } from '../store/selectors';

/**
 * The close button and the hardware back key both lead to the map, so the wallet behaves the same
 * however it was reached.
 */
export const paymentNavigationOptions = () =>
  paymentHeader({ title: 'Navigation.wallet', onClose: toMap });

/** The page that introduces an extra to a rider without it. */
const introduce: Record<Extra, () => void> = {
  membership: () => NavigationService.navigate('Membership'),
  // Both flags are passed as false here; the route expects them along with its name.
  insurance: () => NavigationService.navigate('Insurance', { isOpen: false, map: false }),
  business: () => NavigationService.navigate('Business', { isOpen: false, map: false }),
};

/** The wallet: balance, extras, vouchers, invoices and the ways to pay. */
export function Payment() {
  const p = paymentStyles(Colors.colors);
  const w = pageStyles(Colors.colors);
  const bottom = useBottomInset();
  const dispatch = useDispatch();
  const { wallet, navigation, customizations } = useSelector(selectSettingsDocument);
  const isRoaming = useSelector(selectIsRoaming);
  const credit = useSelector(selectCredit);
  const hasFailed = useSelector(selectHaveBalancesFailed);
  const currency = useSelector(selectBalanceCurrency);
  const membership = useSelector(selectMembership);
  const cards = useSelector(selectCards);
  const showsSources = useSelector(selectShowsSources);
  const areCardsLoading = useSelector(selectAreCardsLoading);
  const isAdding = useSelector(selectIsAddingSource);
  // One value for all three sheets means that no two can be open together. Undefined means none
  // is.
  const [openSheet, setOpenSheet] = useState<Extra>();

  // Serves the first load and the retry on the balance card, and forces a reload both times.
  const loadCustomer = () => void dispatch(getCustomer({ forceReload: true }));
  // The requests are sent without waiting for one another, so the page has to render with any of
  // them outstanding or failed.
  useLoad(() => {
    loadCustomer();
    dispatch(getCreditCards());
    dispatch(getRentalAdditions());
    dispatch(getMembership());
    dispatch(getAllBusinesses());
    dispatch(requestUnpaidInvoices());
    dispatch(getConstraintVouchers());
  });
  useHardwareBack(toMap);
  // Given a way to open the business sheet, the hook returns the handler that the link callback
  // below calls.
  const handleBusinessChange = useBusinessLink(() => setOpenSheet('business'));
  // Both handlers get every link that arrives here, and neither is told what the other did with
  // it.
  useLink('Payment', (link) => {
    followPaymentReturn(link);
    handleBusinessChange(link);
  });

  // A rider who holds the extra sees its sheet; for anyone else its introduction opens. For
  // 'membership' that is the Membership screen, whose button goes on to the plans.
  const openModal = (extra: Extra, isHeld: boolean) =>
    isHeld ? setOpenSheet(extra) : introduce[extra]();
  // Supplies the open state and the closing callback for one sheet. Say insurance is closed and
  // membership opened right after: the late call from the insurance sheet finds 'membership' open
  // and leaves it alone, where a plain reset to undefined would close it.
  const sheet = (extra: Extra) => ({
    isOpen: openSheet === extra,
    // A sheet calls this again when it has slid out, and the next one may be open by then.
    closeModal: () => setOpenSheet((open) => (open === extra ? undefined : open)),
  });

  // Roaming replaces the balance and the wallet rows with a card of its own, while the extras stay
  // and are told about it. If the settings hide the balance, its card goes and WalletRows is asked
  // to include the packages. The balance card gets a retry only after a failure. The sheets stand
  // outside the scroll view and stay mounted, so each is opened and closed through its props
  // alone.
  return (
    <View style={p.screen}>
      <ScrollView contentContainerStyle={{ paddingBottom: bottom + 20 }}>
        <View style={[p.rows, { paddingTop: 8 }]}>
          {isRoaming && <RoamingActiveCard />}
          {!isRoaming && !wallet.hideBalance && (
            <BalanceInfo
              credit={credit}
              currency={currency}
              button={navigation.packages}
              historyIcon={customizations.balanceHistoryIcon}
              onRetry={hasFailed ? loadCustomer : undefined}
            />
          )}
          <InfoView openModal={openModal} isUserInRoaming={isRoaming} />
          {!isRoaming && <WalletRows withPackages={wallet.hideBalance} />}
        </View>
        {showsSources && (
          <View style={{ gap: 6 }}>
            <Text accessibilityRole="header" style={[w.heading, w.inset]}>
              {strings('Balance.addCreditCardInfo')}
            </Text>
            <Text style={[w.note, w.inset]}>{strings('Balance.addCreditCardAdditionalInfo')}</Text>
            <SourceStrip cards={cards} />
            <View style={[w.inset, cards.length === 0 && { marginTop: 8 }]}>
              <AddSourceButton
                busy={areCardsLoading || isAdding}
                onPress={() =>
                  NavigationService.navigate('AllRecurringPayments', {
                    routeName: 'Payment',
                    userGroupId: undefined,
                  })
                }
              />
            </View>
          </View>
        )}
      </ScrollView>
      <DamageProtectionModal {...sheet('insurance')} isProtected />
      <BusinessView {...sheet('business')} />
      <MembershipView {...sheet('membership')} membership={membership} />
    </View>
  );
}
