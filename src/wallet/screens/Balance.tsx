/*
 * Shows the rider's balance with the credit packages and sells the one selected. PackagesView and
 * the footer share the selection, which is held here, so the buy button appears only after a
 * package has been picked. Pressing it either hands the package to the AllPayments screen, charges
 * the default source after a confirmation, or leads the rider to set up a way to pay.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService, useLoad } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Package } from '@/core/records/wallet';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency } from '@/core/utils/money';
import { confirmPurchase, tellNoApplePay } from '@/payments/alerts';
import { leadToPayer } from '@/payments/leadToPayer';
import { selectHasOtherMethods } from '@/payments/pushMethods';
import { priceTextOf } from '@/payments/sources';
import { getCreditCards } from '@/payments/store/actions';
import { selectDefaultSource, selectNeedsApplePay } from '@/payments/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { pageStyles } from '@/ui/theme/pageStyles';
import { BalanceInfo } from '../components/BalanceInfo';
import { PackagesView } from '../components/PackagesView';
import { usePackageColor } from '../components/usePackageColor';
import { buyPackage, getPackages, setCode } from '../store/actions';
import { selectBuyPackageInProgress, selectShownBalance } from '../store/selectors';
import { useFirstLoad } from '../useFirstLoad';

export const balanceNavigationOptions = () =>
  pageHeader({
    title: 'Balance.headerTitle',
    onBack: NavigationService.back,
    // Closing goes straight to the map, whereas back returns to the screen before.
    onClose: () => NavigationService.navigate('Map'),
  });

/**
 * Names two amounts that may differ: the credit the rider receives and the price paid for it.
 */
function buyLabel(offer: Package) {
  return strings('Balance.buyPackageButtonLabel', {
    value: getPriceWithCurrency(offer.value, offer.currency),
    price: priceTextOf(offer),
  });
}

/** The rider's balance, and the credit packages on sale. */
export function Balance() {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const dispatch = useDispatch();
  const colorOf = usePackageColor();
  const settings = useSelector(selectSettingsDocument);
  const balance = useSelector(selectShownBalance);
  const card = useSelector(selectDefaultSource);
  const needsApplePay = useSelector(selectNeedsApplePay);
  const hasOtherMethods = useSelector(selectHasOtherMethods);
  const isBuying = useSelector(selectBuyPackageInProgress);
  // Undefined until the rider picks a package, which also keeps the footer away.
  const [selectedPackage, setPackage] = useState<Package>();

  useHardwareBack(NavigationService.back);
  useFirstLoad(getPackages);
  useLoad(() => void dispatch(getCreditCards()));

  // The order of the cases matters. If other methods are on offer the rider chooses among them,
  // even with a usable card. Without them a card is charged directly, and only when neither works
  // is the rider led on to add one.
  const buy = (offer: Package) => {
    if (hasOtherMethods) {
      // The offer travels in the route params and its code in the store. AllPayments prefers the
      // stored code, so leaving out setCode could let the code of an earlier choice be bought.
      NavigationService.navigate('AllPayments', { selectedPackage: offer });
      dispatch(setCode(offer.code));
    } else if (card && !needsApplePay) {
      // The purchase is dispatched from the callback, so nothing is bought before the rider
      // confirms.
      confirmPurchase(() => dispatch(buyPackage({ packageToBuy: { packageCode: offer.code } })));
    } else {
      // A default source that needs Apple Pay can't be charged from here, so the rider is told
      // about it before being led on.
      if (needsApplePay) tellNoApplePay();
      leadToPayer();
    }
  };

  // The balance is left out while it is unknown or when the settings hide it; the packages show
  // either way.
  return (
    <View style={s.screen}>
      <ScrollView contentContainerStyle={{ flexGrow: 1, paddingTop: 8 }}>
        {balance && !settings.wallet.hideBalance && (
          <View style={[s.inset, { paddingBottom: 20 }]}>
            <BalanceInfo
              credit={balance.value}
              currency={balance.currency}
              colorGroup="packages.memberships"
            />
          </View>
        )}
        <PackagesView selectedPackage={selectedPackage} setPackage={setPackage} />
      </ScrollView>
      {selectedPackage && (
        <Footer>
          <ButtonSubmit
            guarded
            text={buyLabel(selectedPackage)}
            inProgress={isBuying}
            call={() => buy(selectedPackage)}
            customButtonWrapperStyles={{
              backgroundColor: colorOf('BUY_PACKAGE_BUTTON', colors.ACTIVE_BUTTON),
            }}
          />
        </Footer>
      )}
    </View>
  );
}
