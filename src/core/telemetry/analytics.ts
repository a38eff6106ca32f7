import { useEffect, useRef } from 'react';
import { analytics } from '@/platform/analytics';
import { ANALYTICS_EVENTS } from '../constants';
import { store } from '../store/access';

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

function setUserProperties(): void {
  const { auth, map } = store.getState();
  const { email, phone } = auth.getCustomer.customer;
  const rentalId = map.getActiveRental.rental?.id;
  analytics
    .setUserProperties({ email, phone, rentalId: rentalId ? String(rentalId) : undefined })
    .catch(() => undefined);
}

export function clearUserProperties(): void {
  analytics
    .setUserProperties({ email: undefined, phone: undefined, rentalId: undefined })
    .catch(() => undefined);
}

/** Events of one screen, sent in the name of the rider who opened it. */
export function useAnalytics() {
  useEffect(setUserProperties, []);
  return { sendAnalytics };
}

/** The value of the drawing before this one. */
export function usePrevious<T>(value: T): T | undefined {
  const previous = useRef<T>(undefined);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
}
