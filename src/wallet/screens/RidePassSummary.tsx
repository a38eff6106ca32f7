/*
 * Shows the price, the remaining rentals and the expiry of one pass. The page serves two moments,
 * told apart by a route flag: right after a purchase it has a close button and a way to the other
 * passes, and later it has a plain back button. The pass itself is read from the store by its
 * code, and rows without a value are left out.
 */
import { ScrollView, View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isLightColor } from '@/core/utils/colours';
import { getFormattedDate } from '@/core/utils/dates';
import { getPriceWithCurrency } from '@/core/utils/money';
import { priceToPay } from '@/payments/sources';
import { Footer } from '@/ui/components/Footer';
import { ModalTextBlock } from '@/ui/components/ModalElements';
import { PressArea } from '@/ui/components/PressArea';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { pageStyles } from '@/ui/theme/pageStyles';
import { RidePassInfo } from '../components/RidePassInfo';
import { rentalsLeftText } from '../passes';
import { selectRidePass } from '../store/selectors';

type Props = ScreenProps<'RidePassSummary'>;

/**
 * Goes to the list by name instead of one step back, because after a purchase the step before this
 * page is the plan and not the list.
 */
const toPasses = () => NavigationService.navigate('RidePasses');

/**
 * Runs outside the component and so has the route params but no hooks. That is why the choice
 * rests on the flag in the route.
 */
export const ridePassSummaryNavigationOptions = ({ route }: Props) =>
  pageHeader(
    route.params.ridePassPurchaseSuccess
      ? {
          title: 'RidePasses.ridePassPlan.summaryHeaderTitle',
          // After a purchase the flow is over, so closing leads to the map and not back into the
          // plan.
          onClose: () => NavigationService.navigate('Map'),
        }
      : { title: 'RidePasses.ridePassPlan.descriptionHeaderTitle', onBack: toPasses },
  );

const text = (key: string, options?: Record<string, unknown>) =>
  strings(`RidePasses.ridePassPlan.summary.${key}`, options);

/**
 * Date and time are two texts put together without a separator, so the translations must contain
 * the space or word between them. 'LT' is the usual token for the short time of the locale, such
 * as 20:30 or 8:30 PM.
 */
const expiry = (time: string) =>
  getFormattedDate(time, text('expirationDateFormat')) +
  text('expirationTime', { time: getFormattedDate(time, 'LT') });

function OtherPassesButton() {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  // The icon lies on the brand colour, which can be light or dark, so its own colour is chosen by
  // that and not by the theme's ink.
  const { PRIMARY, BLACK_100, WHITE } = colors;
  return (
    <PressArea onPress={toPasses} style={[s.card, s.row, { padding: 12, marginBottom: 15 }]}>
      <View style={[s.tile, { backgroundColor: PRIMARY }]}>
        <Icon name="ride-pass" size={24} color={isLightColor(PRIMARY) ? BLACK_100 : WHITE} />
      </View>
      <View style={s.titles}>
        <Text style={s.date}>{text('buttonLabel')}</Text>
      </View>
      <Icon name={forwardChevron()} size={22} color={ink(colors)} />
    </PressArea>
  );
}

/** What is left of a pass that the rider has. */
export function RidePassSummary({ route: { params } }: Props) {
  const s = pageStyles(Colors.colors);
  // The route carries a pass too, but just its code is used, so a reload of the passes shows up
  // here.
  const ridePass = useSelector((state) => selectRidePass(state, params.ridePass.code));
  // The hardware button goes one step back in the history, while the header's back button goes to
  // the list by name.
  useHardwareBack(NavigationService.back);
  if (!ridePass) return <View style={s.screen} />;

  const { currency, validUntil } = ridePass;
  // May be empty, in which case the row is dropped. The ternary below matters: with && an empty
  // string would become a bare child of the View, and React Native accepts text just inside Text.
  const rentalsLeft = rentalsLeftText(ridePass);
  return (
    <View style={s.screen}>
      <ScrollView contentContainerStyle={s.inset}>
        <RidePassInfo ridePass={ridePass} />
        <ModalTextBlock
          leftText={text('valueLabel')}
          rightText={getPriceWithCurrency(priceToPay(ridePass), currency, 'unlessWhole')}
        />
        <View style={s.line} />
        {rentalsLeft ? <ModalTextBlock leftText={text('rentals')} rightText={rentalsLeft} /> : null}
        {validUntil ? (
          <ModalTextBlock leftText={text('expiring')} rightText={expiry(validUntil)} />
        ) : null}
      </ScrollView>
      {params.ridePassPurchaseSuccess && (
        <Footer>
          <OtherPassesButton />
        </Footer>
      )}
    </View>
  );
}
