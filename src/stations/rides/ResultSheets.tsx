/*
 * Takes a saved or cancelled booking with its callbacks as props, and draws nothing for them.
 */
import type { Booking } from '@/core/records/booking';

interface ResultSheetsProps {
  saved?: Pick<Booking, 'startTime' | 'endTime' | 'vehicleCategoryId'>;
  isEdit: boolean;
  onSavedClose(): void;
  cancelled?: Booking;
  onCancelAgain(booking: Booking): void;
}

export function ResultSheets(_props: ResultSheetsProps) {
  return null;
}
