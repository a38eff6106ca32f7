import { useState } from 'react';
import { View } from 'react-native';
import { BOOKING_CHARGING_PROCESS_STATES } from '@/core/constants';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { Pager } from '@/tutorials/components/Pager';
import { NextArrow } from '@/ui/components/NextArrow';
import { pageHeader } from '@/ui/components/pageHeader';
import { createStyles } from '@/ui/theme/createStyles';
import { Notice, type NoticeProps, NoticeScreen } from '../components/Notice';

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
    onBack: () => navigation.goBack(),
    onClose: () => NavigationService.navigate('Map'),
  });

/** How to plug the vehicle in. */
export function BookingChargingScreens() {
  const [index, setIndex] = useState(0);
  const isLast = index === SLIDES.length - 1;
  const finish = () =>
    NavigationService.navigate('BookingChargingProcess', {
      state: BOOKING_CHARGING_PROCESS_STATES.FINISH,
    });
  const colors = Colors.colors;
  const s = styles(colors);

  const footer = (
    <View style={s.footer}>
      {SLIDES.map(({ title }, place) => (
        <View key={title} style={[s.dot, place === index && s.current]} />
      ))}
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

const styles = createStyles((colors) => ({
  footer: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
  },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: colors.BLACK_500 },
  current: { width: 20, backgroundColor: colors.PRIMARY },
  next: { position: 'absolute', end: 0 },
}));
