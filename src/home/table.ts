import { bookingOverlays } from '@/booking/overlays';
import { isRegistered } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { mapOverlays } from '@/map/overlays';
import type { OverlayFlags } from '@/map/overlays/flags';
import { type OverlayName, type OverlayRows, STACKING_ORDER } from '@/map/overlays/rows';
import { paymentsOverlays } from '@/payments/overlays';
import { profileOverlays } from '@/profile/overlays';
import { rentalOverlays } from '@/rental/overlays';
import { stationsOverlays } from '@/stations/overlays';
import { SideButtons } from './SideButtons';

/** Everything that can lie over the map, and when. `map/overlays/rows.ts` says how to add to it. */
export const overlayRows: OverlayRows = {
  SideButtons: { component: SideButtons },
  ...mapOverlays,
  ...rentalOverlays,
  ...bookingOverlays,
  ...stationsOverlays,
  ...profileOverlays,
  ...paymentsOverlays,
};

/** What lies over the map now, the lowest first. */
export const listOverlays = (state: RootState, flags: OverlayFlags): OverlayName[] =>
  STACKING_ORDER.filter((name) => {
    const row = overlayRows[name];
    if (!row || (row.route && !isRegistered(row.route))) return false;
    return row.stands?.(state, flags) ?? true;
  });
