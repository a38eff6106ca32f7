/*
 * Decides which screen follows the vehicle and the features in the booking flow, and which offers
 * can be listed. The choice after the vehicle falls back to the choice after the features, so the
 * setting for extras is read in one place only.
 */
import type { AvailableCategory } from '@/core/records/booking';
import { selectBooking, selectRentalSettings } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { selectBookingData, selectCategory } from '@/map/store/selectors';

export const selectDraftCategory = (state: RootState) =>
  selectCategory(state, selectBookingData(state).vehicle?.categoryId);

export const selectStepAfterFeatures = (state: RootState) =>
  selectRentalSettings(state).showAdditionsScreen ? 'AddAdditions' : 'InfoSection';

export function selectStepAfterVehicle(state: RootState) {
  const category = selectDraftCategory(state);
  // A non-empty feature list or a description is enough. An unknown category has neither, so its
  // features screen is skipped even when the setting is on.
  const hasToTell =
    category?.sharedProperties?.vehicleCategoryFeatures?.length || category?.description;
  return selectBooking(state).properties.featuresDescriptionScreen && hasToTell
    ? 'VehicleFeatures'
    : selectStepAfterFeatures(state);
}

/**
 * For a further vehicle, the offers of its category anywhere. Otherwise another station's offers are listed only for
 * categories that this station doesn't have at all.
 */
export function listOffers(offers: AvailableCategory[], onlyCategoryId?: number) {
  if (onlyCategoryId) return offers.filter(({ categoryId }) => categoryId === onlyCategoryId);
  const here = offers.filter(({ alternative }) => !alternative).map(({ categoryId }) => categoryId);
  // With category 15 here and alternatives for 15 and 16, `here` is [15]: the alternative 15 goes,
  // 16 stays.
  return offers.filter(({ alternative, categoryId }) => !alternative || !here.includes(categoryId));
}
