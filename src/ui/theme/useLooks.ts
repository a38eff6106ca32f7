import { selectLooks } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';

/**
 * Redraws a component when texts or colours change. Screens are redrawn anyway. A part needs this only if nothing else
 * redraws it, as with `memo`.
 */
export const useLooks = () => useSelector(selectLooks);
