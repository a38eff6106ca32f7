/*
 * Two notices among the steps before a ride, each getting the rest of the chain in its route
 * parameters. The deposit notice waits for OK and then hands the chain on. The charger notice
 * sends the pick-up and opens the next step, if there is one, as soon as it mounts, so its OK has
 * nothing left to do but show the map.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { pageHeader } from '@/ui/components/pageHeader';
import { Notice, NoticeScreen } from '../components/Notice';
import { handOn, openNextStep, sendPickUp } from './chain';

export const bookingDepositNavigationOptions = ({ navigation }: ScreenProps<'BookingDeposit'>) =>
  pageHeader({ onClose: () => navigation.goBack() });

export function BookingDeposit({ route }: ScreenProps<'BookingDeposit'>) {
  const ok = strings('Bookings.depositScreen.ok');
  return (
    <NoticeScreen footer={<ButtonSubmit guarded text={ok} call={() => handOn(route.params)} />}>
      <Notice
        icon="credit-card"
        title="Bookings.depositScreen.title"
        text="Bookings.depositScreen.description"
      />
    </NoticeScreen>
  );
}

const READING_TIME = 3000;

export const bookingUnplugChargerNavigationOptions = () => pageHeader({});

/** The pick-up releases the cable, so it is sent when this notice opens. */
export function BookingUnplugCharger({ route }: ScreenProps<'BookingUnplugCharger'>) {
  const [isRead, setIsRead] = useState(false);
  // Without a next step openNextStep returns false, and this notice stays until OK.
  const begin = useEffectEvent(() => {
    sendPickUp(route.params);
    openNextStep(route.params);
  });
  // The 3 seconds hold back the OK button, not the pick-up. Clearing the timer keeps it from
  // firing after the screen has gone.
  useEffect(() => {
    const timer = setTimeout(() => setIsRead(true), READING_TIME);
    begin();
    return () => clearTimeout(timer);
  }, []);

  const ok = strings('Bookings.depositScreen.ok');
  return (
    <NoticeScreen
      footer={isRead && <ButtonSubmit text={ok} call={() => NavigationService.navigate('Map')} />}
    >
      <Notice
        icon="charger"
        title="Bookings.charger.unplugTitle"
        text="Bookings.charger.unplugDescription"
      />
    </NoticeScreen>
  );
}
