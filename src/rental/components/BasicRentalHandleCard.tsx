/*
 * Shows one rental with its vehicle code and a main button whose meaning depends on two things.
 * `mode` says whether the list is for ending, and the rental's state says whether it is a
 * reservation. When ending, a ride goes through the end question to `checkOut`, and a reservation
 * goes to `onCancel`. Otherwise a reservation goes to `onStart`, and a ride is sent to its next
 * phase. This card closes the modal only when it ends or cancels.
 */
import { View } from 'react-native';
import { MULTIPLE_RENTALS_FUNCTIONALITY_TYPE, RESERVATION, VEHICLE_CODE } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { Rental } from '@/core/records/rental';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getVehicleIndicator } from '@/core/utils/vehicles';
import type { OverlayFlags } from '@/map/mapScreen/flags';
import { rentalOperation } from '@/map/store/actions';
import { isDriving, nextPhaseOperation } from '@/map/store/rentals/heldRental';
import { selectIsCancelling, selectIsOperating } from '@/map/store/selectors';
import { useCategory } from '@/map/useCategory';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Text } from '@/ui/components/Text';
import { useOnce } from '@/ui/components/useOnce';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, plainGround } from '@/ui/theme/ink';
import { useEndQuestion } from '../sheets/useRideEnd';
import { checkOut } from '../store/actions';
import { RentalFacts } from './RentalFacts';

interface BasicRentalHandleCardProps {
  rental: Rental;
  /**
   * Only `CHECK_OUT` is told apart here; all other modes lock, unlock or start.
   */
  mode: NonNullable<OverlayFlags['rentalsList']>;
  onCloseModal: () => void;
  /**
   * The promise lets the card show progress until the start has finished.
   */
  onStart: (reservation: Rental) => Promise<void>;
  onCancel: (reservation: Rental) => void;
}

/**
 * The card of one of several rentals, with its buttons. Nothing is checked before "END": the backend refuses it where
 * the rental may not end. A reservation beside a ride has no sheet, so its card starts or cancels it. The top case of
 * each vehicle opens here, too.
 */
export function BasicRentalHandleCard({
  rental,
  mode,
  onCloseModal,
  onStart,
  onCancel,
}: BasicRentalHandleCardProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const rentalId = rental.id;
  const isReservation = rental.state === RESERVATION;
  // All cards are busy during any request: they share one progress.
  const isBusy = useSelector((state) => selectIsOperating(state) || selectIsCancelling(state));
  const afterQuestion = useEndQuestion(rentalId);
  // `isStarting` belongs to this card alone, while `isBusy` holds for all of them.
  const [start, isStarting] = useOnce(() => onStart(rental));
  // The property is text, so it is compared with 'true'. A missing vehicle, category or property
  // means no tailbox button.
  const hasTailbox = useCategory(rental.vehicle?.categoryId)?.appProperties?.tailbox === 'true';

  // Closes the list first, then sends the request.
  const end = () => {
    onCloseModal();
    dispatch(checkOut(rentalId));
  };
  const giveBack = () => {
    // `end` is handed over, not called, so the list stays open while the question is asked. A
    // reservation needs no question.
    if (!isReservation) return afterQuestion(end);
    onCloseModal();
    onCancel(rental);
  };
  const turn = () =>
    isReservation
      ? start()
      : dispatch(rentalOperation({ rentalId, state: nextPhaseOperation(rental) }));

  const ends = mode === MULTIPLE_RENTALS_FUNCTIONALITY_TYPE.CHECK_OUT;
  // When ending, the state doesn't matter. Otherwise a ride that is being driven gets 'lock', and
  // its text comes from `Bookings.groupBooking.checkOutModal.lock`. A reservation takes its text
  // from other keys.
  const action = ends ? 'checkOut' : isDriving(rental) ? 'lock' : 'unlock';
  const text = isReservation
    ? strings(ends ? 'CancelReservation.confirmationModal.title' : 'Map.unlock')
    : strings(`Bookings.groupBooking.checkOutModal.${action}`);
  // Also goes into the buttons' accessibility labels, since several cards can have buttons with
  // the same text.
  const code = getVehicleIndicator(VEHICLE_CODE, rental.vehicle);
  return (
    <View style={s.card}>
      <RentalFacts rental={rental} pictureSize={70} />
      {/* The code on the vehicle, which the group's sheet names, too. */}
      <Text style={s.code}>{code}</Text>
      <View style={s.buttons}>
        {hasTailbox && !isReservation && (
          <ButtonSubmit
            white
            icon="tailbox"
            accessibilityLabel={`${strings('Map.openTailbox')} ${code}`}
            inProgress={isBusy}
            call={() => dispatch(rentalOperation({ rentalId, state: 'OPEN_TAILBOX' }))}
            buttonCustomContainerStyle={s.tailbox}
          />
        )}
        <ButtonSubmit
          guarded
          white={!ends}
          text={text}
          accessibilityLabel={`${text} ${code}`}
          inProgress={isBusy || isStarting}
          call={ends ? giveBack : turn}
          buttonCustomContainerStyle={s.button}
        />
      </View>
    </View>
  );
}

/**
 * `code` is placed from the card's bottom edge, outside the flow, so it doesn't move along if the
 * height of the button row changes. `button` fills what the tailbox button leaves, or the whole
 * row without it.
 */
const styles = createStyles((colors) => ({
  card: {
    padding: 12,
    borderRadius: corners.card,
    borderWidth: 1,
    borderColor: `${colors.GRAY}66`,
    backgroundColor: plainGround(colors),
  },
  code: { position: 'absolute', bottom: 78, end: 14, fontWeight: '700', color: faintInk(colors) },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 4 },
  tailbox: { width: 52 },
  button: { flex: 1 },
}));
