import { selectLooks } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';

/**
 * Redraws a component when the words or colours change. Every screen does so; a part needs it where nothing else
 * redraws it, as under `memo`.
 */
export const useLooks = () => useSelector(selectLooks);
