/*
 * Gives a ride its one or two buttons. The first sends the operation that nextPhaseOperation picks
 * for the ride's present state, and the second either ends the ride or, when a way back is given,
 * opens directions to that point. Both share one busy flag made from the store and the local
 * ending.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Point } from '@/core/records/geometry';
import type { Rental } from '@/core/records/rental';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getMapDirections } from '@/core/utils/position';
import { rentalOperation } from '@/map/store/actions';
import { isDriving, nextPhaseOperation } from '@/map/store/rentals/heldRental';
import { selectIsOperating } from '@/map/store/selectors';
import { sheetStyles } from '@/map/vehicle/sheetStyles';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { useOnce } from '@/ui/components/useOnce';
import { useRideEnd } from '../sheets/useRideEnd';

interface RideButtonsProps {
  ride: Rental;
  /** The look of the button for parking and driving on; "none" where a swipe does that. */
  turn?: 'filled' | 'outlined' | 'none';
  /** The place where the ride has to end: the main button leads there. */
  wayBack?: Point;
}

/** The buttons of a single ride's sheet: park or drive on, and end. */
export function RideButtons({ ride, turn = 'filled', wayBack }: RideButtonsProps) {
  const colors = Colors.colors;
  const dispatch = useDispatch();
  const isOperating = useSelector(selectIsOperating);
  const { useCustomParkAndDriveIcons } = useSelector(selectRentalSettings);
  // Wraps the ending so that its progress is known here, beside the store's flag for operations.
  const [end, isEnding] = useOnce(useRideEnd(ride));
  // Either kind of work shows progress on both buttons, so parking and ending don't look available
  // side by side.
  const isBusy = isOperating || isEnding;
  const driving = isDriving(ride);
  // Holds an icon or a text, not both. With icons there are no words on the button, which is why
  // the accessibilityLabel is passed separately.
  const look = useCustomParkAndDriveIcons
    ? {
        icon: driving ? 'pause-vehicle' : 'start-vehicle',
        iconSize: 38,
        isCustomIconSize: true,
      }
    : { text: strings(driving ? 'Map.parkShort' : 'Map.driveShort') };
  return (
    <View style={sheetStyles(colors).buttons}>
      {turn !== 'none' && (
        <ButtonSubmit
          {...look}
          guarded
          white={turn === 'outlined' && !colors.COLORMODE}
          accessibilityLabel={strings(driving ? 'Map.park' : 'Map.drive')}
          call={() =>
            dispatch(rentalOperation({ rentalId: ride.id, state: nextPhaseOperation(ride) }))
          }
          inProgress={isBusy}
          buttonCustomContainerStyle={side}
        />
      )}
      <ButtonSubmit
        guarded
        text={strings(wayBack ? 'Map.bringMeBack' : 'Map.end')}
        call={wayBack ? () => getMapDirections(wayBack) : end}
        inProgress={isBusy}
        buttonCustomContainerStyle={main}
      />
    </View>
  );
}

const side = { flex: 1 } as const;
/**
 * Shares the row 1 to 4 with the side button: 300 of free width splits into 60 and 240. Without
 * the side button the main one takes it all.
 */
const main = { flex: 4 } as const;
