import { createContext, useContext } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { height } from '@/core/config';

/** The column's own place: in the middle of the screen's edge, within reach of the thumb. */
export const COLUMN_BOTTOM = height / 2 - 45;

/** The offset of the column's lowest card, which opens the present mode's filter. */
export const FILTER_OFFSET = -110;

/** A button's measures along the column and across it. */
export const SIDE_BUTTON = { along: 45, across: 48 };

const GAP = 10;
const BELOW_STATUS_BAR = 8;
export const PILL_HEIGHT = 44;
/** A pill's height and its gap above the sheet. */
const PILL_ROOM = GAP + PILL_HEIGHT;

interface ColumnPlace {
  /** Points by which the column moves up for an open sheet. */
  lift: number;
  /** If there is no room for that, the column becomes a row at the top, with its lowest card at the edge. */
  row?: { top: number; lowest: number };
  /** Points from the top of the screen that the sheet and its pills leave free. */
  free: number;
}

export const SideColumn = createContext<ColumnPlace>({ lift: 0, free: height });

interface Surroundings {
  /** The ends of the column, in points above `COLUMN_BOTTOM`. */
  lowest: number;
  highest: number;
  /** Points above the system's bar: the height of the open sheet, and of everything at the column's edge. */
  sheet: number;
  edge: number;
  /** The height of the system's bars and of controls in the header. */
  top: number;
  bottom: number;
}

/** Keeps the side buttons clear of the open sheet, because the menu among them leads to help. */
export function placeColumn(around: Surroundings): ColumnPlace {
  const { lowest, highest, sheet, edge, top, bottom } = around;
  if (sheet === 0) return { lift: 0, free: height };
  const free = height - bottom - sheet - PILL_ROOM;
  const lift = Math.max(0, edge + GAP - COLUMN_BOTTOM - lowest);
  const ceiling = top + BELOW_STATUS_BAR;
  const fits = bottom + COLUMN_BOTTOM + highest + lift <= height - ceiling;
  return fits ? { lift, free } : { lift: 0, row: { top: ceiling, lowest }, free };
}

/** The height of a pin on the map. */
const PIN_HEIGHT = 50;

/** Whether a pill above the open sheet leaves the chosen vehicle visible. */
export function useHasPillRoom() {
  const { top } = useSafeAreaInsets();
  const { free } = useContext(SideColumn);
  return free >= top + BELOW_STATUS_BAR + SIDE_BUTTON.across + PIN_HEIGHT;
}

/** The greatest height of a sheet, with or without a pill, that leaves the side buttons free. */
export function useSheetRoom({ hasPill = true } = {}) {
  const { top, bottom } = useSafeAreaInsets();
  const pill = hasPill ? PILL_ROOM : 0;
  return height - bottom - pill - GAP - SIDE_BUTTON.across - BELOW_STATUS_BAR - top;
}
