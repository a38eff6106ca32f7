/*
 * Picks one category out of the store by its id, which may still be undefined.
 */
import { useSelector } from '@/core/store/hooks';
import { selectCategory } from './store/selectors';

export const useCategory = (categoryId: number | undefined) =>
  useSelector((state) => selectCategory(state, categoryId));
