/*
 * Leads through three notices about the charging card and the cable, then opens the finish page of
 * `BookingChargingProcess` with the same `rentalId`. One index drives the pager, the dots and the
 * arrow, and both the pager and the arrow write to it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BOOKING_CHARGING_PROCESS_STATES } from '@/core/constants';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Pager } from '@/tutorials/components/Pager';
import { NextArrow } from '@/ui/components/NextArrow';
import { PageDots } from '@/ui/components/PageDots';
import { pageHeader } from '@/ui/components/pageHeader';
import { Notice, type NoticeProps, NoticeScreen } from '../components/Notice';

declare module '@/core/navigation/params' {
  interface RouteParams {
    BookingChargingScreens: { rentalId: number };
  }
}

/**
 * The order is the order of the steps at the charger. Each title also serves as the React key of
 * its slide, so two slides can't share one.
 */
const SLIDES: NoticeProps[] = [
  {
    icon: 'credit-card',
    title: 'Bookings.chargingProcess.takeOutChargingCard.title',
    text: 'Bookings.chargingProcess.takeOutChargingCard.description',
  },
  {
    icon: 'phone-charger',
    title: 'Bookings.chargingProcess.chargingCable.title',
    text: 'Bookings.chargingProcess.chargingCable.description',
  },
  {
    icon: 'credit-card',
    title: 'Bookings.chargingProcess.returnChargingCard.title',
    text: 'Bookings.chargingProcess.returnChargingCard.description',
  },
];

export const bookingChargingScreensNavigationOptions = ({
  navigation,
}: ScreenProps<'BookingChargingScreens'>) =>
  pageHeader({
    // Back leaves the slides as a whole, whichever one is shown, and doesn't turn to the slide
    // before. Closing goes straight to the map instead.
    onBack: () => navigation.goBack(),
    onClose: () => NavigationService.navigate('Map'),
  });

/** Explains how to plug the vehicle in. */
export function BookingChargingScreens({ route }: ScreenProps<'BookingChargingScreens'>) {
  const [index, setIndex] = useState(0);
  // Follows the length of the list: with three slides it is true at index 2. There the arrow
  // finishes, so the index never passes the end by a press.
  const isLast = index === SLIDES.length - 1;
  const finish = () =>
    NavigationService.navigate('BookingChargingProcess', {
      state: BOOKING_CHARGING_PROCESS_STATES.FINISH,
      rentalId: route.params.rentalId,
    });

  const footer = (
    <View style={s.footer}>
      <PageDots count={SLIDES.length} index={index} />
      <View style={s.next}>
        <NextArrow isLast={isLast} onPress={isLast ? finish : () => setIndex(index + 1)} />
      </View>
    </View>
  );
  return (
    <NoticeScreen footer={footer}>
      <Pager index={index} onChange={setIndex}>
        {SLIDES.map((slide) => (
          <Notice key={slide.title} {...slide} />
        ))}
      </Pager>
    </NoticeScreen>
  );
}

/**
 * The arrow is taken out of the flow, so the dots stay in the middle of the footer. `end` puts it
 * on the left where the text runs from right to left.
 */
const s = StyleSheet.create({
  footer: { height: 52, justifyContent: 'center' },
  next: { position: 'absolute', end: 0 },
});
