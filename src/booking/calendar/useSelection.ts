import { useCallback, useRef, useState } from 'react';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { sendBookingAnalytics } from '../analytics';
import { type CalendarAction, type CalendarState, transition } from './selection';

/** Holds the selection. `useReducer` may run a transition twice, but its event and alert must happen only once. */
export function useSelection(create: () => CalendarState) {
  const [state, setState] = useState(create);
  const latest = useRef(state);
  const send = useCallback((action: CalendarAction) => {
    const { state: next, event, hasNoTimes } = transition(latest.current, action);
    latest.current = next;
    setState(next);
    if (event) sendBookingAnalytics(...event);
    if (hasNoTimes) {
      showAlert(
        strings('Booking.noMoreTimeSlots.title'),
        strings('Booking.noMoreTimeSlots.description'),
      );
    }
  }, []);
  /** The latest state, also for a press that comes before a change is drawn. */
  const read = useCallback(() => latest.current, []);
  return { state, send, read };
}
