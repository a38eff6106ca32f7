import { bookingOverlays } from '@/booking/overlays';
import type { RootState } from '@/core/store/state';
import type { OverlayFlags } from '@/map/mapScreen/flags';
import { type OverlayName, type OverlayRow, STACKING_ORDER } from '@/map/mapScreen/rows';
import { mapOverlays } from '@/map/overlays';
import { profileOverlays } from '@/profile/overlays';
import { rentalOverlays } from '@/rental/overlays';
import { stationsOverlays } from '@/stations/overlays';
import { SideButtons } from './SideButtons';

/** Everything that can lie over the map, and when. `map/mapScreen/rows.ts` says how to add to it. */
export const overlayRows: Record<OverlayName, OverlayRow> = {
  SideButtons: { component: () => SideButtons },
  ...mapOverlays,
  ...rentalOverlays,
  ...bookingOverlays,
  ...stationsOverlays,
  ...profileOverlays,
};

/** What lies over the map now, the lowest first. */
export const listOverlays = (state: RootState, flags: OverlayFlags): OverlayName[] =>
  STACKING_ORDER.filter((name) => overlayRows[name].isShown?.(state, flags) ?? true);
