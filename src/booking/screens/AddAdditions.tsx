/*
 * Lets the rider switch extras on and off for the booking draft. `Additions` keeps no selection of
 * its own: the chosen extras live in the store, each press writes a new list there, and the cards
 * are redrawn from it. When the offered list arrives, the draft is first filled with the
 * preselected extras, so a press always works on that selection.
 */
import { useLayoutEffect } from 'react';
import { ScrollView } from 'react-native';
import { ADDITIONS_SECTION, INSURANCE } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { RentalAddition } from '@/core/records/rental';
import { useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { setBookingData } from '@/map/store/actions';
import { selectBookingData } from '@/map/store/selectors';
import { Empty, LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '../analytics';
import { AdditionCard, InsuranceAdditionCard } from '../components/AdditionCard';
import { BookingDialogStatus } from '../components/BookingDialogStatus';
import { Step, stepStyles } from '../components/Step';
import { useAdditions } from '../components/useAdditions';
import { isForSale, selectPreselectedAdditions } from '../store/request';

/** The extras of the chosen vehicle. They were requested when the rider chose it. */
export function AddAdditions() {
  return (
    <Step section={ADDITIONS_SECTION} title={strings('Bookings.additionsTitle')}>
      <Additions />
      <BookingDialogStatus nextScreen="InfoSection" />
    </Step>
  );
}

function Additions() {
  const store = useStore();
  const { offered, isLoading, ask } = useAdditions();
  const { additions: chosen = [] } = useSelector(selectBookingData);

  // A layout effect runs before the screen is painted, so the preselected cards don't first flash
  // as unselected. It runs again for every new `offered` list and then replaces `additions` as a
  // whole.
  useLayoutEffect(() => {
    if (!offered) return;
    store.dispatch(setBookingData({ additions: selectPreselectedAdditions(store.getState()) }));
  }, [store, offered]);

  // Toggles by code, not by object identity, so a reloaded record still matches the chosen one.
  function handleAdditionPressed(addition: RentalAddition) {
    const others = chosen.filter(({ code }) => code !== addition.code);
    // Nothing was filtered out, so the extra wasn't chosen yet. With A and B chosen, pressing B
    // leaves one of two and removes it; pressing C leaves both and adds it.
    const isAdded = others.length === chosen.length;
    const additions = isAdded ? [...chosen, addition] : others;
    // The choice is restored when the rider comes back or changes the time.
    const preselectedAdditions = additions.map(({ code }) => code);
    store.dispatch(setBookingData({ additions, preselectedAdditions }));
    // Only adding is reported, not removing.
    if (isAdded)
      sendBookingAnalytics(BookingAnalyticsEvents.Addition, { additionName: addition.name });
  }

  // Loading is tested before the missing list, or the first request would show as a failure.
  if (isLoading) return <Waiting />;
  if (!offered) return <LoadFailed onRetry={ask} />;
  const shown = offered.filter(isForSale);
  if (shown.length === 0) return <Empty icon="package" text={strings('Bookings.noAdditions')} />;
  return (
    <ScrollView contentContainerStyle={stepStyles(Colors.colors).list}>
      {shown.map((addition) => {
        const Card = addition.code === INSURANCE ? InsuranceAdditionCard : AdditionCard;
        return (
          <Card
            key={addition.code}
            addition={addition}
            isSelected={chosen.some(({ code }) => code === addition.code)}
            handleAdditionPressed={() => handleAdditionPressed(addition)}
          />
        );
      })}
    </ScrollView>
  );
}
