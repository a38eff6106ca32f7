import { useEffect, useEffectEvent, useState } from 'react';
import { listOf } from '@/core/client/answers';
import { getAvailabilityApi } from '@/core/endpoints/bookings';
import { convertAvailabilityDatesListToMap, type DayMap, getAllDates } from './marks';

interface Loader {
  /** Without a station every day is open. */
  branchId?: number;
  startDate: string;
  endDate: string;
  /** The edited booking, whose own time counts as free. */
  excludeBookingId?: number;
  onLoaded(days: DayMap): void;
  onError(failure: unknown): void;
}

/** Loads the station's days, and again for another station. Only the first load shows a spinner. */
export function useAvailabilityDates(loader: Loader) {
  const { branchId, startDate, endDate, excludeBookingId } = loader;
  const [isLoading, setIsLoading] = useState(true);
  const onLoaded = useEffectEvent(loader.onLoaded);
  const onError = useEffectEvent(loader.onError);

  useEffect(() => {
    let isWanted = true;
    async function load() {
      if (!branchId) return getAllDates(startDate, endDate);
      const query = { branchId, startDate, endDate, excludeBookingId };
      return convertAvailabilityDatesListToMap(listOf(await getAvailabilityApi(query)));
    }
    load()
      .then(
        (days) => isWanted && onLoaded(days),
        (failure) => isWanted && onError(failure),
      )
      .finally(() => isWanted && setIsLoading(false));
    return () => {
      isWanted = false;
    };
  }, [branchId, startDate, endDate, excludeBookingId]);

  return { isLoading };
}
