import { createContext, useContext } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { height } from '@/core/config';

/** In the middle of the edge, where the thumb rests. */
export const COLUMN_BOTTOM = height / 2 - 45;

/** The lowest place of the column, for the filter of the present mode. */
export const FILTER_OFFSET = -110;

/** A button's measures along the column and across it. */
export const SIDE_BUTTON = { along: 45, across: 48 };

const GAP = 10;
const BELOW_STATUS_BAR = 8;
export const PILL_HEIGHT = 44;
/** What a pill takes above its sheet. */
const PILL_ROOM = GAP + PILL_HEIGHT;

interface ColumnPlace {
  /** Points by which the whole column makes way for an open sheet. */
  lift: number;
  /** Where it has no room for that, it lies on its side at the top, its lowest card at the edge. */
  row?: { top: number; lowest: number };
  /** Points from the top of the screen that a sheet and the pills above it leave free. */
  free: number;
}

export const SideColumn = createContext<ColumnPlace>({ lift: 0, free: height });

interface Surroundings {
  /** The ends of the column, in points above `COLUMN_BOTTOM`. */
  lowest: number;
  highest: number;
  /** Points above the system's bar: the open sheet, and all that is taken at the column's edge. */
  sheet: number;
  edge: number;
  /** What the system's bars, and controls in the header, take from the screen. */
  top: number;
  bottom: number;
}

/** No sheet covers the side buttons: some can't be put away, and the menu is the way to help. */
export function placeColumn(around: Surroundings): ColumnPlace {
  const { lowest, highest, sheet, edge, top, bottom } = around;
  if (sheet === 0) return { lift: 0, free: height };
  const free = height - bottom - sheet - PILL_ROOM;
  const lift = Math.max(0, edge + GAP - COLUMN_BOTTOM - lowest);
  const ceiling = top + BELOW_STATUS_BAR;
  const fits = bottom + COLUMN_BOTTOM + highest + lift <= height - ceiling;
  return fits ? { lift, free } : { lift: 0, row: { top: ceiling, lowest }, free };
}

/** As the map draws it. */
const PIN_HEIGHT = 50;

/** Whether a pill above the open sheet leaves the chosen vehicle in sight. */
export function useHasPillRoom() {
  const { top } = useSafeAreaInsets();
  const { free } = useContext(SideColumn);
  return free >= top + BELOW_STATUS_BAR + SIDE_BUTTON.across + PIN_HEIGHT;
}

/** The height up to which a sheet, with or without a pill above it, leaves the side buttons free. */
export function useSheetRoom({ hasPill = true } = {}) {
  const { top, bottom } = useSafeAreaInsets();
  const pill = hasPill ? PILL_ROOM : 0;
  return height - bottom - pill - GAP - SIDE_BUTTON.across - BELOW_STATUS_BAR - top;
}
