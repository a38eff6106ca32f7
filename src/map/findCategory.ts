import type { Store } from '@reduxjs/toolkit';
import { listOf } from '@/core/client/answers';
import { vehiclesCategoriesApi } from '@/core/endpoints/map';
import type { RootState } from '@/core/store/state';
import { getVehiclesCategoriesSuccess } from './store/actions';
import { selectCategory } from './store/selectors';

/** The category, loaded if it is not known yet. Undefined when the backend has none. */
export async function findCategory(
  { getState, dispatch }: Pick<Store<RootState>, 'getState' | 'dispatch'>,
  categoryId: number | undefined,
) {
  if (!selectCategory(getState(), categoryId)) {
    dispatch(getVehiclesCategoriesSuccess(listOf(await vehiclesCategoriesApi())));
  }
  return selectCategory(getState(), categoryId);
}
