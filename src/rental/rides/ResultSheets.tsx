/*
 * Shows one sheet at most: success for a saved booking, otherwise the failure of a cancellation,
 * otherwise nothing. The failure comes from the store, while the booking it belongs to comes from
 * the parent. Closing the failure sheet clears the stored errors, and only then may the
 * cancellation be sent again.
 */
import { useRef } from 'react';
import {
  BookingResultModal,
  BookingSuccessSheet,
  type SavedBooking,
} from '@/booking/sheets/BookingResultModal';
import { clearCancelBookingErrors } from '@/booking/store/actions';
import { selectCancelBooking } from '@/booking/store/selectors';
import type { Failure } from '@/core/client/transport';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { selectSupportMethods } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { useCategory } from '@/map/useCategory';
import type { SheetRef } from '@/ui/components/Sheet';

interface ResultSheetsProps {
  saved?: SavedBooking;
  isEdit: boolean;
  onSavedClose(): void;
  /** The booking whose cancellation was sent last. */
  cancelled?: Booking;
  /**
   * Called with the booking that could not be cancelled, after its sheet has closed.
   */
  onCancelAgain(booking: Booking): void;
}

/** Sheets for a saved booking and for a failed cancellation. */
export function ResultSheets(props: ResultSheetsProps) {
  const { saved, isEdit, onSavedClose, cancelled, onCancelAgain } = props;
  const { errors } = useSelector(selectCancelBooking);
  // A saved booking goes first. Cancellation errors stay in the store meanwhile, as nothing here
  // clears them until their own sheet closes.
  if (saved) return <BookingSuccessSheet booking={saved} isEdit={isEdit} onClose={onSavedClose} />;
  // Both are needed: the errors say what went wrong, and `cancelled` says for which booking.
  if (!errors || !cancelled) return null;
  return <NotCancelled booking={cancelled} failure={errors} onCancelAgain={onCancelAgain} />;
}

interface NotCancelledProps extends Pick<ResultSheetsProps, 'onCancelAgain'> {
  booking: Booking;
  failure: Failure;
}

/**
 * The error text joins code and message and skips whichever is missing, so a failure without data
 * gives an empty text.
 */
function NotCancelled({ booking, failure, onCancelAgain }: NotCancelledProps) {
  const dispatch = useDispatch();
  const sheet = useRef<SheetRef>(null);
  // The next try waits until the sheet has slid out.
  const triesAgain = useRef(false);
  const category = useCategory(booking.vehicleCategoryId);
  const { email } = useSelector(selectSupportMethods);
  return (
    <BookingResultModal
      bottomSheetRef={sheet}
      iconName="trash"
      iconColor={Colors.colors.DANGER}
      title={strings('Booking.bookingResultModal.unableToCancelTitle')}
      errorText={[failure.data?.errorCode, failure.data?.userMessage].filter(Boolean).join(' ')}
      vehicleName={category?.name}
      startDate={booking.startTime}
      endDate={booking.endTime}
      supportUrl={email}
      buttonLabel={strings('Booking.bookingResultModal.tryAgain')}
      onButtonPress={() => {
        // Set before closing, because `onClose` reads it. Closing the sheet in another way leaves
        // it false, and nothing is sent.
        triesAgain.current = true;
        sheet.current?.close();
      }}
      onClose={() => {
        // Cleared before the next try is sent, so that this cannot wipe out the errors of that
        // try.
        dispatch(clearCancelBookingErrors());
        if (triesAgain.current) onCancelAgain(booking);
      }}
    />
  );
}
