/*
 * Contributes no rows to the map's overlays: the table is empty.
 */
import type { OverlayRows } from '@/map/overlays/rows';

export const paymentsOverlays: OverlayRows = {};
