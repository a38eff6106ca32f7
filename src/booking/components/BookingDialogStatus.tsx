/*
 * Draws the footer of a booking step with up to two controls: a button that opens the station's
 * information, and an arrow to the next screen. The information button appears if the station has
 * something to show, the arrow if the step names a next screen. Whether the information is open is
 * local state, while the lock on the arrow comes from the store.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { Footer } from '@/ui/components/Footer';
import { NextArrow } from '@/ui/components/NextArrow';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { BranchInfoModal, hasInformation } from '../sheets/BranchInfoModal';
import { selectBookingStation } from '../store/selectors';
import { stepStyles } from './Step';

interface BookingDialogStatusProps {
  /** Without it there is no next button. */
  nextScreen?: 'AddAdditions' | 'InfoSection';
  /**
   * Runs before the navigation, so a step can store its data before the next screen opens. It
   * can't stop the navigation, as its result is not looked at.
   */
  onNext?: () => void;
}

/** The foot of the middle steps: information on the station, and the next button. */
export function BookingDialogStatus({ nextScreen, onNext }: BookingDialogStatusProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const station = useSelector(selectBookingStation);
  // The lock is a flag in the store and not a prop, so this footer follows it without help from
  // the step that shows it.
  const isDisabled = useSelector((state) => state.bookings.disabledButton);
  // The modal stays mounted and is steered by this flag. It is rendered even when the button that
  // opens it isn't.
  const [isInfoOpen, setIsInfoOpen] = useState(false);
  return (
    <Footer>
      <View style={s.row}>
        {hasInformation(station) && (
          <PressArea
            accessibilityLabel={strings('Booking.stationInformation')}
            onPress={() => setIsInfoOpen(true)}
            style={[stepStyles(colors).card, s.info]}
          >
            <Text style={s.letter}>i</Text>
          </PressArea>
        )}
        {nextScreen && (
          <NextArrow
            disabled={isDisabled}
            onPress={() => {
              // This has to stay ahead of `navigate`: in the other order the next screen could
              // open on data that is not stored yet.
              onNext?.();
              NavigationService.navigate(nextScreen);
            }}
          />
        )}
        <BranchInfoModal
          isOpen={isInfoOpen}
          closeModal={() => setIsInfoOpen(false)}
          branch={station}
        />
      </View>
    </Footer>
  );
}

/**
 * `info` comes after the shared card style in the list, so its corners replace those of the card
 * while border and background stay. Equal width and height make it a square.
 */
const styles = createStyles(() => ({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: 15 },
  info: {
    width: 44,
    height: 44,
    borderRadius: corners.control,
    alignItems: 'center',
    justifyContent: 'center',
  },
  letter: { ...textStyles.heading, fontWeight: '700' },
}));
