import { useEffect } from 'react';
import type { ScreenProps } from '@/core/navigation';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useStore } from '@/core/store/hooks';
import { getRentalRequirements } from '@/map/store/actions';
import { selectRide, selectSelectedVehicle } from '@/map/store/selectors';
import { isAuthorized } from '@/signin/store/selectors';

/**
 * Reloads the requirements when the rider comes back from a screen over the sheet, where they may have added a card or
 * licence.
 */
export function useFreshRequirements(navigation: ScreenProps<'Map'>['navigation']) {
  const store = useStore();
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        const state = store.getState();
        const { branchId, categoryId } = selectSelectedVehicle(state);
        const areShown = selectRentalSettings(state).displayRentalRequirements;
        if (!areShown || !isAuthorized(state) || selectRide(state)) return;
        if (branchId && categoryId) store.dispatch(getRentalRequirements(branchId, categoryId));
      }),
    [navigation, store],
  );
}
