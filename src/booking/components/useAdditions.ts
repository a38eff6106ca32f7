import { useCallback } from 'react';
import { useSelector, useStore } from '@/core/store/hooks';
import { getBookingAdditions } from '../store/actions';
import { selectAdditionsQuery, selectOfferedAdditions } from '../store/request';

/** The extras for the draft's vehicle and time, with their prices. Null until they are loaded. */
export function useAdditions() {
  const store = useStore();
  const offered = useSelector(selectOfferedAdditions);
  const isLoading = useSelector((state) => state.bookings.bookingAdditions.inProgress);
  const ask = useCallback(() => {
    const query = selectAdditionsQuery(store.getState());
    if (query) store.dispatch(getBookingAdditions(query));
  }, [store]);
  return { offered, isLoading, ask };
}
