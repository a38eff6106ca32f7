/*
 * Draws the sheet of a ride in one of two modes, chosen by `isDocking`. In docking mode the sheet
 * can't be swiped away, plate, lock and parking info are left out, and the ride's buttons are
 * always there. Otherwise the rider gets a swipe to lock or unlock, and the distance decides
 * between the ride's buttons and a card that says where to return. Mode, distance, dock and
 * booking come from the selectors of the ride sheet, while the ride itself is passed down as a
 * prop.
 */
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Rental } from '@/core/records/rental';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { bookingTimePattern, getFormattedDate } from '@/core/utils/dates';
import { deepEqual } from '@/core/utils/values';
import { rentalOperation } from '@/map/store/actions';
import { isDriving, nextPhaseOperation } from '@/map/store/rentals/heldRental';
import { selectIsOperating, selectRide } from '@/map/store/selectors';
import { VehicleFacts } from '@/map/vehicle/VehicleFacts';
import { selectSelectedChargingStation } from '@/stations/store/selectors';
import { PickUpReturnInfoCard } from '@/ui/booking/PickUpReturnInfoCard';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { SheetScrollView } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { ButtonSwipe } from '../components/ButtonSwipe';
import { IconBatteryState } from '../components/IconBatteryState';
import { ParkingInfo } from '../components/ParkingInfo';
import { RideButtons } from '../components/RideButtons';
import { RideSheetBody } from '../components/RideSheetBody';
import { useDriveClock } from '../components/useDriveTime';
import {
  selectEndBranch,
  selectEndDock,
  selectIsDockingMode,
  selectIsTooFar,
  selectRideBooking,
  selectRideCategory,
  selectRideSheetHeight,
} from '../store/rideSheet';
import { RideSheet } from './RideSheet';
import { useWayToEnd } from './useWayToEnd';

/** The sheet of a ride that is parked by a swipe, or that has to end at a station. */
export function ActiveBookingEndStationDialog() {
  // Compared by value: an equal answer of the next poll redraws nothing.
  const ride = useSelector(selectRide, deepEqual);
  // Takes precedence over `isTooFar` in the layout: a docking ride that is too far away keeps its
  // buttons and passes them the dock's position as `wayBack`, instead of showing the return card.
  const isDocking = useSelector(selectIsDockingMode);
  const isTooFar = useSelector(selectIsTooFar);
  // Undefined without a dock. The comparison by value avoids a redraw when an equal position
  // arrives as a new object.
  const dockPosition = useSelector((state) => selectEndDock(state)?.position, deepEqual);
  const { displayParkingInfo } = useSelector(selectRentalSettings);
  // Half of the sheet sinks to make room for that of a charging station.
  const sunk = useSelector((state) =>
    selectSelectedChargingStation(state) ? selectRideSheetHeight(state) / 2 : 0,
  );
  // Has to stay above the early return, since hooks must run in the same order with and without a
  // ride.
  useWayToEnd();
  if (!ride) return null;
  // With a sheet height of 300 and a charging station selected, `sunk` is 150 and the bottom
  // margin -150. Without a selected station the margin is zero.
  return (
    <RideSheet swipeToClose={!isDocking} style={{ marginBottom: -sunk }}>
      <RideSheetBody hasHandle={!isDocking}>
        <SheetScrollView>
          <Vehicle ride={ride} hasPlate={!isDocking} />
          {!isDocking && <Lock ride={ride} />}
          {!isDocking && isTooFar && <Return />}
          {!isDocking && displayParkingInfo && <ParkingInfo />}
          <AddVehicles />
        </SheetScrollView>
        {isDocking ? (
          <RideButtons ride={ride} turn="outlined" wayBack={isTooFar ? dockPosition : undefined} />
        ) : (
          !isTooFar && <RideButtons ride={ride} turn="none" />
        )}
      </RideSheetBody>
    </RideSheet>
  );
}

function Vehicle({ ride, hasPlate }: { ride: Rental; hasPlate: boolean }) {
  const { vehicle } = ride;
  const category = useSelector(selectRideCategory);
  // Called even when the ride has no start time; the block with the time is shown only if the
  // clock returns something.
  const time = useDriveClock(ride.driveStartTime);
  const s = styles(Colors.colors);
  return (
    <VehicleFacts vehicle={vehicle} category={category} hasPlate={hasPlate}>
      <IconBatteryState vehicle={vehicle} />
      {time && (
        <View style={s.time}>
          <Text style={s.timeLabel}>{strings('Bookings.time')}</Text>
          <Text style={s.timeValue}>{time}</Text>
        </View>
      )}
    </VehicleFacts>
  );
}

/**
 * The position of the swipe is derived from the ride and not held here. A swipe only dispatches
 * the operation for the ride's next phase, and `swipeOn` changes once the ride in the store does.
 * While an operation is running the button is disabled, so that a second one isn't started on top
 * of it.
 */
function Lock({ ride }: { ride: Rental }) {
  const dispatch = useDispatch();
  const isOperating = useSelector(selectIsOperating);
  // `rentalId` wins; `id` steps in only when it is null or undefined.
  const rentalId = ride.rentalId ?? ride.id;
  return (
    <View style={styles(Colors.colors).lock}>
      <ButtonSwipe
        swipeOn={!isDriving(ride)}
        disabled={isOperating}
        swipeOnText={strings('Bookings.locking.unlockTheCar')}
        swipeOffText={strings('Bookings.locking.lockTheCar')}
        inProgressText={strings('Bookings.locking.inProgress')}
        onToggleSwipe={() =>
          dispatch(rentalOperation({ rentalId, state: nextPhaseOperation(ride) }))
        }
      />
    </View>
  );
}

/** Shown instead of "Stop Rental" while the vehicle is too far from its station. Says where it has to return. */
function Return() {
  // The branch may be missing, and so may its contact info or address: the street is then
  // undefined, and the card is rendered all the same.
  const branch = useSelector(selectEndBranch);
  const endTime = useSelector((state) => selectRideBooking(state)?.endTime);
  const format = bookingTimePattern();
  // Stays falsy without an end time, and the title is then the bare return text. A time formatted
  // as 14:30 adds " (14:30)" to it.
  const time = endTime && getFormattedDate(endTime, format);
  return (
    <>
      <PickUpReturnInfoCard
        dateTitle={`${strings('Bookings.summary.return')}${time ? ` (${time})` : ''}`}
        street={branch?.contactInfo?.address?.street}
        station={branch}
        enableGetDirection
      />
      <Text style={styles(Colors.colors).advice}>{strings('Stations.endHere')}</Text>
    </>
  );
}

function AddVehicles() {
  // A missing category or count is taken as 1, which means no further vehicle, so the button
  // appears from 2 upwards.
  const most = useSelector(selectRideCategory)?.sharedProperties?.concurrentRentalCount ?? 1;
  const isOperating = useSelector(selectIsOperating);
  if (most <= 1) return null;
  return (
    <ButtonSubmit
      white
      text={strings('Map.addVehicles')}
      disabled={isOperating}
      call={() => NavigationService.navigate('Camera')}
      buttonCustomContainerStyle={styles(Colors.colors).add}
    />
  );
}

/**
 * Tabular figures give all digits the same width, so the running time doesn't jitter as it counts.
 * The "66" appended to GRAY is an alpha of 102 out of 255, or 40 percent, and needs GRAY to be a
 * six-digit hex colour.
 */
const styles = createStyles((colors) => ({
  time: { alignItems: 'flex-start', marginTop: 2 },
  timeLabel: { ...textStyles.caption, fontWeight: '600', color: faintInk(colors) },
  timeValue: { ...textStyles.heading, fontWeight: '700', fontVariant: ['tabular-nums'] },
  lock: { marginTop: 12, paddingTop: 12, borderTopWidth: 1, borderColor: `${colors.GRAY}66` },
  advice: {
    marginBottom: 10,
    alignSelf: 'flex-start',
    ...textStyles.note,
    color: faintInk(colors),
  },
  add: { marginTop: 6 },
}));
