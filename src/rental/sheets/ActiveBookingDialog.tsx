import { View } from 'react-native';
import { PERSONAL_TYPE, TUTORIAL_TYPES } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { Rental } from '@/core/records/rental';
import { selectRentalSettings, selectShowGrossPrice } from '@/core/settings/selectors';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getCurrency, getGrossNetPrice } from '@/core/utils/money';
import { deepEqual } from '@/core/utils/values';
import { getVehicleIndicator } from '@/core/utils/vehicles';
import { useMapScreen } from '@/map/screens/MapScreenContext';
import {
  getEndRentalRequirements,
  openActiveBookingDialog,
  rentalOperation,
} from '@/map/store/actions';
import { selectCategories } from '@/map/store/selectors';
import { selectRidesForBusiness } from '@/map/view/selectors';
import { showAlert } from '@/platform/alert';
import { selectInsurance, selectTutorialsList } from '@/signin/store/selectors';
import { findRentalTutorial } from '@/tutorials/selection';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Sheet } from '@/ui/components/Sheet';
import { Spinner } from '@/ui/components/Spinner';
import { Tag } from '@/ui/components/Tag';
import { useRentalPriceTimeSlots } from '@/wallet/useRentalPriceTimeSlots';
import { sheetStyles } from '../components/sheetStyles';
import { useDriveTime } from '../components/useDriveTime';
import { useOnce } from '../components/useOnce';
import { FactLine, VehicleFacts } from '../components/VehicleFacts';
import { isDriving, nextPhaseOperation, selectIsOperating, selectRide } from '../store/selectors';
import { RIDE_HEIGHT } from './offer';
import { getRentalPrice } from './prices';

/** The running ride: what it costs, how far the charge goes, and how to park and end. */
export function ActiveBookingDialog() {
  const dispatch = useDispatch();
  const isOpen = useSelector(({ map }) => map.isOpenActiveBookingDialog);
  // An equal answer of the next poll changes nothing on the screen.
  const ride = useSelector(selectRide, deepEqual);
  const s = sheetStyles(Colors.colors);
  if (!ride) return null;
  return (
    <Sheet
      isOpen={isOpen}
      onClose={() => dispatch(openActiveBookingDialog(false))}
      coverScreen={false}
      hasBackdrop={false}
      animateOpening={false}
      stops={stops}
      style={s.surface}
    >
      <View style={s.handle} />
      <View style={s.body}>
        <Ride ride={ride} />
        <Controls ride={ride} />
      </View>
    </Sheet>
  );
}

function Ride({ ride }: { ride: Rental }) {
  const { vehicle, driveStartTime } = ride;
  const categories = useSelector(selectCategories);
  const identifier = useSelector((state) => state.auth.settings.vehicles.identifier);
  const category = categories.find(({ id }) => id === vehicle?.categoryId);
  const { stateOfCharge, remainingKilometers } = vehicle ?? {};
  const charge = [
    stateOfCharge !== undefined && `${stateOfCharge}%`,
    remainingKilometers !== undefined && `${remainingKilometers} ${strings('Map.kilometersShort')}`,
  ];
  return (
    <VehicleFacts
      label={getVehicleIndicator(identifier, vehicle, category)}
      category={category}
      vehicleId={vehicle?.id}
      badge={<AccountBadge type={ride.type} />}
    >
      <PriceLine ride={ride} />
      {vehicle && <FactLine icon="battery">{charge.filter(Boolean).join(' - ')}</FactLine>}
      {driveStartTime && <DriveTime since={driveStartTime} />}
    </VehicleFacts>
  );
}

function AccountBadge({ type = PERSONAL_TYPE }: Pick<Rental, 'type'>) {
  const isInsured = useSelector(selectInsurance);
  const hasAccounts = useSelector(selectRidesForBusiness);
  const account = type === PERSONAL_TYPE ? 'user' : 'briefcase';
  if (!hasAccounts) return isInsured ? <Tag icon="shield" /> : null;
  return isInsured ? <Tag icon="shield" icon2={account} /> : <Tag icon={account} />;
}

function PriceLine({ ride }: { ride: Rental }) {
  const { displayRentalPrice } = useSelector(selectRentalSettings);
  const showsGross = useSelector(selectShowGrossPrice);
  const pricing = useSelector(({ map }) => map.rentalPricing);
  const { vehicleCategoryPriceSlots: slots } = useRentalPriceTimeSlots(
    ride.branchId,
    ride.vehicle?.categoryId,
  );
  if (pricing?.isBooking || !displayRentalPrice) return null;
  const price = getRentalPrice(isDriving(ride), pricing, { slots, showsGross });
  return (
    <FactLine>
      {price ? (
        strings('Map.activeDrivingPrice', {
          currency: getCurrency(ride.currency),
          price,
          estimatedPrice: getGrossNetPrice(ride.estimatedPrice),
        })
      ) : (
        <Spinner size={12} color={Colors.colors.PRIMARY} />
      )}
    </FactLine>
  );
}

function DriveTime({ since }: { since: string }) {
  return <FactLine icon="clock">{useDriveTime(since)}</FactLine>;
}

function Controls({ ride }: { ride: Rental }) {
  const dispatch = useDispatch();
  const isOperating = useSelector(selectIsOperating);
  const { useCustomParkAndDriveIcons } = useSelector(selectRentalSettings);
  const [end, isEnding] = useOnce(useRideEnd(ride));
  const isBusy = isOperating || isEnding;
  const driving = isDriving(ride);
  const turn = () =>
    dispatch(rentalOperation({ rentalId: ride.id, state: nextPhaseOperation(ride) }));
  const look = useCustomParkAndDriveIcons
    ? {
        icon: driving ? 'pause-vehicle' : 'start-vehicle',
        iconSize: 38,
        isCustomIconSize: true,
      }
    : { text: strings(driving ? 'Map.parkShort' : 'Map.driveShort') };
  const s = sheetStyles(Colors.colors);
  return (
    <View style={s.buttons}>
      <ButtonSubmit
        {...look}
        accessibilityLabel={strings(driving ? 'Map.park' : 'Map.drive')}
        call={turn}
        guarded
        inProgress={isBusy}
        buttonCustomContainerStyle={side}
      />
      <ButtonSubmit
        text={strings('Map.end')}
        call={end}
        guarded
        inProgress={isBusy}
        buttonCustomContainerStyle={main}
      />
    </View>
  );
}

/** The way from "Stop Rental" to the check whether the ride may end here. */
function useRideEnd({ id: rentalId, vehicle }: Rental) {
  const dispatch = useDispatch();
  const store = useStore();
  const { setFlag } = useMapScreen();

  return async () => {
    const { takePhotoAfterRental, endRentalConfirmation } = selectRentalSettings(store.getState());
    const tutorials = selectTutorialsList(store.getState());
    const tutorial =
      vehicle &&
      (await findRentalTutorial(tutorials, TUTORIAL_TYPES.END_RENTAL, vehicle.categoryId));
    const check = () => dispatch(getEndRentalRequirements({ rentalId, takePhotoAfterRental }));
    const end = () => {
      if (tutorial) setFlag('rentalTutorial', { tutorial, callbackFunction: check });
      else check();
    };
    if (!endRentalConfirmation) {
      end();
      return;
    }
    // The phase of this moment: the ride goes on while the question stands.
    const turn = () => {
      const state = nextPhaseOperation(selectRide(store.getState()));
      dispatch(rentalOperation({ rentalId, state }));
    };
    const driving = isDriving(selectRide(store.getState()));
    showAlert(strings('Map.endRentalTitle'), '', [
      { text: strings('Map.endRentalYes'), onPress: end },
      { text: strings('Map.endRentalNo') },
      { text: strings(driving ? 'Map.justPark' : 'Map.drive'), onPress: turn },
    ]);
  };
}

const stops = [RIDE_HEIGHT];
const side = { flex: 1 } as const;
const main = { flex: 4 } as const;
