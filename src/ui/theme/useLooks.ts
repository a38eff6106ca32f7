import { selectLooks } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';

/**
 * Draws a component anew when the words or the colours change, which it reads as it is drawn. Every screen does so;
 * a part needs it where nothing else would reach it, as under `memo`.
 */
export const useLooks = () => useSelector(selectLooks);
