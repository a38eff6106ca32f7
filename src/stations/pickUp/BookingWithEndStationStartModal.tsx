/*
 * Shows the vehicle of the due booking with its street, charge and walking time, above one button
 * that locates it and one that starts it. The outer component waits for a due booking, and the
 * inner one derives the rest from it. The stations it works out feed the route, the street line
 * and the station cards, so these agree with each other. Progress of locating comes from the
 * store, and progress of starting from `useStart`.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { stationsOf, streetOf } from '@/core/records/bookingFacts';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { limitTextLength } from '@/core/utils/text';
import { locateVehicle } from '@/map/store/actions';
import { selectBranches, selectDueBooking } from '@/map/store/selectors';
import { useCategory } from '@/map/useCategory';
import { FactLine, VehicleFacts } from '@/map/vehicle/VehicleFacts';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { chargeText } from '../chargeText';
import { StationCards } from '../components/StationCards';
import { WalkingTime } from '../components/WalkingTime';
import { useRouteTo } from '../useRouteTo';
import { PickUpSheet } from './PickUpSheet';
import { useStart } from './useStart';

/** The vehicle after the check-in, with the button that starts it. */
export function BookingWithEndStationStartModal() {
  const booking = useSelector(selectDueBooking);
  return booking ? <StartSheet booking={booking} /> : null;
}

/**
 * Split from the outer component because hooks can't be called conditionally: here the booking is
 * certain, so `useCategory`, `stationsOf` and `useStart` need no null case.
 */
function StartSheet({ booking }: { booking: Booking }) {
  const dispatch = useDispatch();
  const category = useCategory(booking.vehicleCategoryId);
  // Without a return station `end` falls back to the pick-up, so the code below can use it without
  // a check. The default applies to undefined, not to null.
  const { pickUp, end = pickUp } = stationsOf(booking, useSelector(selectBranches));
  const isLocating = useSelector(({ map }) => map.locateVehicle.inProgress);
  const { start, isBusy } = useStart(booking);
  // The route leads to the return station. But a car at the rider's own pin has to be found first.
  useRouteTo(booking.startPosition ? pickUp : end);

  const { vehicle } = booking;
  // A missing charge and a charge of 0 both give undefined here, and the battery line is then left
  // out.
  const charge = vehicle?.stateOfCharge ? chargeText(vehicle, { isShort: true }) : undefined;
  const colors = Colors.colors;
  return (
    <PickUpSheet
      foot={
        <View style={s.buttons}>
          <ButtonSubmit
            white={!colors.COLORMODE}
            icon="notification"
            accessibilityLabel={strings('Label.locateVehicle')}
            call={() => vehicle && dispatch(locateVehicle({ vehicleId: vehicle.id }))}
            inProgress={isLocating}
            customButtonWrapperWhiteStyles={{ borderColor: colors.ACTIVE_BUTTON }}
            buttonCustomContainerStyle={s.side}
          />
          <ButtonSubmit
            guarded
            text={strings('Bookings.scanToStart')}
            call={start}
            inProgress={isBusy}
            buttonCustomContainerStyle={s.main}
          />
        </View>
      }
    >
      <View style={s.vehicle}>
        <VehicleFacts vehicle={vehicle} category={category} hasPlate>
          <FactLine icon="map-pin">
            {limitTextLength(streetOf(pickUp) || streetOf(end), 20)}
          </FactLine>
          {charge && <FactLine icon="battery">{charge}</FactLine>}
          <WalkingTime />
        </VehicleFacts>
      </View>
      <StationCards booking={booking} pickUp={pickUp} end={end} noStreet="" />
    </PickUpSheet>
  );
}

/**
 * `side` and `main` split what the gap leaves in the ratio 1 to 4: a row 310 wide has 300 left
 * after the gap of 10, which makes 60 and 240.
 */
const s = StyleSheet.create({
  vehicle: { marginBottom: 8 },
  buttons: { flexDirection: 'row', gap: 10 },
  side: { flex: 1 },
  main: { flex: 4 },
});
