/*
 * Lists what a rental of the selected vehicle costs, first the prices that don't depend on time
 * and then one card for each stretch of time. The vehicle in the store gives branch and category,
 * the hook finds the price record for them, and the record is split into a general part and sorted
 * stretches. Both kinds end up in the same item component, which gets time unit and currency along
 * with the prices.
 */
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ANALYTICS_EVENTS } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { PricingDetails } from '@/core/records/vehicle';
import { useSelector } from '@/core/store/hooks';
import { useAnalytics } from '@/core/telemetry/analytics';
import { strings } from '@/core/texts/strings';
import { kindText } from '@/core/utils/text';
import { selectSelectedVehicle } from '@/map/store/selectors';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { createStyles } from '@/ui/theme/createStyles';
import { GUTTER } from '@/ui/theme/pageStyles';
import { RentalPriceSlotItem } from '../components/RentalPriceSlotItem';
import { useRentalPriceTimeSlots } from '../useRentalPriceTimeSlots';

export const rentalPriceSlotsNavigationOptions = () =>
  pageHeader({
    title: 'RentalPriceSlots.title',
    onBack: NavigationService.back,
    onClose: NavigationService.back,
    gestureEnabled: false,
  });

/** The prices that are the same during the whole rental, if any is set. */
function generalPricing({ unlockFee, includedKilometerCount, pricePerKilometer }: PricingDetails) {
  // Picks the three fields by name, so the time slots and ids of the record can't count as a price
  // in the next line.
  const pricing = { unlockFee, includedKilometerCount, pricePerKilometer };
  // Zero counts as not set: with includedKilometerCount 0 and the other two undefined the result
  // is undefined and the general card is left out. A price object is truthy whatever its amount,
  // so { net: 0 } keeps the card.
  return Object.values(pricing).some(Boolean) ? pricing : undefined;
}

/**
 * A start of 0 has a wording of its own. For 60 and 'MINUTES' the unit is looked up under
 * timeUnitsTitles.MINUTES and the title reads like 'FROM 60 MINUTES'.
 */
function titleOf(start: number, timeUnit?: string): string {
  if (start === 0) return strings('RentalPriceSlots.slotTitles.startTime');
  return strings('RentalPriceSlots.slotTitles.specificTime', {
    time: start,
    timeUnit: kindText(`RentalPriceSlots.timeUnitsTitles.${timeUnit}`, timeUnit),
  });
}

/** All prices of the selected vehicle's category, by the time since the rental's start. */
export function RentalPriceSlots() {
  const s = styles(Colors.colors);
  const { bottom } = useSafeAreaInsets();
  const { sendAnalytics } = useAnalytics();
  const { branchId, categoryId, currency } = useSelector(selectSelectedVehicle);
  const slots = useRentalPriceTimeSlots(branchId, categoryId).vehicleCategoryPriceSlots;

  useHardwareBack(NavigationService.back);
  // Placed above the early return, as hooks must be, so the event is sent even if no prices are
  // found. It is sent again when the branch or category changes.
  useEffect(() => {
    sendAnalytics(ANALYTICS_EVENTS.CUMULATIVE_SLOTS, { branchId, vehicleCategoryId: categoryId });
  }, [sendAnalytics, branchId, categoryId]);

  if (!slots) return null;
  // A record without time slots still shows its general card; the default keeps Object.entries
  // from throwing on undefined.
  const { timeUnit, timeslots = {} } = slots;
  const shared = { timeUnit, currency };
  const general = generalPricing(slots);
  // Object keys are strings, so the starts are turned into numbers before sorting. Compared as
  // text, '120' would come before '60'. The number also serves as the React key and lets titleOf
  // recognise 0.
  const stretches = Object.entries(timeslots)
    .map(([start, pricing]) => ({ start: Number(start), pricing }))
    .sort((a, b) => a.start - b.start);
  return (
    <ScrollView style={s.screen} contentContainerStyle={[s.cards, { paddingBottom: bottom + 24 }]}>
      {general && (
        <RentalPriceSlotItem
          {...shared}
          title={strings('RentalPriceSlots.slotTitles.general')}
          pricing={general}
        />
      )}
      {stretches.map(({ start, pricing }) => (
        <RentalPriceSlotItem
          {...shared}
          key={start}
          title={titleOf(start, timeUnit)}
          pricing={pricing}
        />
      ))}
    </ScrollView>
  );
}

const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  cards: { gap: 24, paddingHorizontal: GUTTER, paddingTop: 16 },
}));
