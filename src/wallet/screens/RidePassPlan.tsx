/*
 * Sells one ride pass, from its description through the confirmation sheet to the thanks. The
 * route names the pass and later carries the flag that it was bought, the store gives the pass and
 * the payment source, and the local sheet state keeps two overlays from showing at once. After a
 * purchase the flag closes the sheet, the sheet reports that it is closed, and then the success
 * modal appears. Closing that leads to the summary.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { RidePass } from '@/core/records/wallet';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { tellNoApplePay } from '@/payments/alerts';
import { leadToPayer } from '@/payments/leadToPayer';
import { selectHasOtherMethods } from '@/payments/pushMethods';
import { selectDefaultSource, selectNeedsApplePay } from '@/payments/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { pageStyles } from '@/ui/theme/pageStyles';
import { BenefitBulletPoint } from '../components/BenefitBulletPoint';
import { RidePassInfo } from '../components/RidePassInfo';
import { bulletKeys } from '../passes';
import { RidePassConfirmation } from '../sheets/RidePassConfirmation';
import { SuccessBottomModal } from '../sheets/SuccessBottomModal';
import { setCode } from '../store/actions';
import { selectRidePass } from '../store/selectors';

interface RidePassParams {
  /** Only names the pass; its state comes from the store. */
  ridePass: Pick<RidePass, 'code'>;
  /**
   * Counts as not bought when absent. The plan shows its success modal by it, and the summary
   * picks its header and footer by it.
   */
  ridePassPurchaseSuccess?: boolean;
}

/**
 * Merges the params of both screens into the shared route types, so navigating with a wrong shape
 * fails to compile.
 */
declare module '@/core/navigation/params' {
  interface RouteParams {
    RidePassPlan: RidePassParams;
    RidePassSummary: RidePassParams;
  }
}

export const ridePassPlanNavigationOptions = () =>
  pageHeader({
    title: 'RidePasses.ridePassPlan.descriptionHeaderTitle',
    onBack: NavigationService.back,
  });

const text = (key: string) => strings(`RidePasses.ridePassPlan.${key}`);

/** Describes a pass and sells it. */
export function RidePassPlan({ navigation, route: { params } }: ScreenProps<'RidePassPlan'>) {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const dispatch = useDispatch();
  // Looked up by code on each store change, so the page follows the pass's current state instead
  // of the copy that came with the route.
  const ridePass = useSelector((state) => selectRidePass(state, params.ridePass.code));
  const card = useSelector(selectDefaultSource);
  const needsApplePay = useSelector(selectNeedsApplePay);
  const hasOtherMethods = useSelector(selectHasOtherMethods);
  // The next screen waits until the sheet has slid out.
  const [sheet, setSheet] = useState<'closed' | 'open' | 'switching'>('closed');
  const isBought = params.ridePassPurchaseSuccess === true;
  useHardwareBack(NavigationService.back);

  // Must stay below the hooks, since React needs them to run in the same order on each render. A
  // code that the store doesn't know gives a blank page.
  if (!ridePass) return <View style={s.screen} />;

  const bullets = bulletKeys(ridePass);
  // Having a card isn't enough: if Apple Pay is needed, the button offers the choice of a payment
  // method instead of the sheet.
  const canCharge = card !== undefined && !needsApplePay;
  // Reached from the button when nothing can be charged, and from the sheet when the rider wants
  // to pay in another way.
  const choosePaymentMethod = () => {
    // Without another way to pay, the wallet is the place to change the source.
    if (!hasOtherMethods) {
      // The alert is an addition, not an alternative: the rider is led on to the payer in both
      // cases.
      if (needsApplePay) tellNoApplePay();
      return leadToPayer();
    }
    // The timePass mark is added to a copy of the pass, so the object in the store stays as it is.
    NavigationService.navigate('AllPayments', { selectedPackage: { ...ridePass, timePass: true } });
    dispatch(setCode(ridePass.code));
  };
  const showSummary = () => {
    // Clears the flag on this page before leaving it. Otherwise a rider who comes back from the
    // summary would be thanked again.
    navigation.setParams({ ridePassPurchaseSuccess: false });
    NavigationService.navigate('RidePassSummary', { ridePass, ridePassPurchaseSuccess: true });
  };

  return (
    <View style={s.screen}>
      <ScrollView contentContainerStyle={s.inset}>
        <RidePassInfo ridePass={ridePass} />
        {bullets.length > 0 && (
          <Text accessibilityRole="header" style={[s.caption, { marginBottom: 8 }]}>
            {text('bulletPointLabel')}
          </Text>
        )}
        {bullets.map((key) => (
          <BenefitBulletPoint key={key} text={strings(key)} color={colors.SUCCESS} />
        ))}
      </ScrollView>
      <Footer>
        <ButtonSubmit
          text={text(canCharge ? 'buyButton' : 'summary.choosePaymentMethod')}
          call={canCharge ? () => setSheet('open') : choosePaymentMethod}
        />
      </Footer>
      {sheet !== 'closed' && (
        <RidePassConfirmation
          ridePass={ridePass}
          card={card}
          isOpen={sheet === 'open' && !isBought}
          onSwitch={() => setSheet('switching')}
          onClosed={() => {
            // The state setter doesn't change the variable of this render, so the next line still
            // sees the value from before closing. With 'switching' the rider goes on to the
            // payment methods; with 'open' the sheet is just gone.
            setSheet('closed');
            if (sheet === 'switching') choosePaymentMethod();
          }}
        />
      )}
      {isBought && sheet === 'closed' && (
        <SuccessBottomModal
          description={text('successModalDescription')}
          onCloseModal={showSummary}
        />
      )}
    </View>
  );
}
