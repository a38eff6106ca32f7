import { useEffect, useRef } from 'react';
import { analytics } from '@/platform/analytics';
import { ANALYTICS_EVENTS } from '../constants';
import { useSelector } from '../store/hooks';

/** Logs one event; a failing service never reaches the caller. */
export async function sendEvent(name: string, parameters?: Record<string, unknown>): Promise<void> {
  try {
    await analytics.logEvent(name, parameters);
  } catch (error) {
    console.log('Error sending event', error);
  }
}

interface EventData {
  id?: unknown;
  branchId?: unknown;
  vehicleCategoryId?: unknown;
  category?: { id?: unknown };
}

function parametersOf(name: string, data: EventData): Record<string, unknown> | undefined {
  if (name === ANALYTICS_EVENTS.POI) {
    return { pointOfInterestId: data.id, branchId: data.branchId, categoryId: data.category?.id };
  }
  if (name === ANALYTICS_EVENTS.CUMULATIVE_SLOTS) {
    return { branchId: data.branchId, vehicleCategoryId: data.vehicleCategoryId };
  }
  return undefined;
}

async function sendAnalytics(name: string, data: EventData): Promise<void> {
  const parameters = parametersOf(name, data);
  if (parameters) await analytics.logEvent(name, parameters).catch(() => undefined);
}

export function clearUserProperties(): void {
  analytics.reset().catch(() => undefined);
}

/** Events of one screen, sent in the name of the rider who opened it. */
export function useAnalytics() {
  const email = useSelector(({ auth }) => auth.getCustomer.customer.email);
  const phone = useSelector(({ auth }) => auth.getCustomer.customer.phone);
  const id = useSelector(({ map }) => map.getActiveRental.rental?.id);
  // Not only when the screen opens: after a sign-in the map opens before the rider's record has come.
  useEffect(() => {
    const rentalId = id ? String(id) : undefined;
    analytics.setUserProperties({ email, phone, rentalId }).catch(() => undefined);
  }, [email, phone, id]);
  return { sendAnalytics };
}

/** The value that the last render had. */
export function usePrevious<T>(value: T): T | undefined {
  const previous = useRef<T>(undefined);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
}
