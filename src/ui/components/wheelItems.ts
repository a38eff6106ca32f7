import type { TextStyle } from 'react-native';
import type { ColorSet } from '@/core/palette';

export interface WheelItem<Value extends string | number = string | number> {
  value: Value;
  label: string;
}

/** The properties of the wheel, on phones and in browsers. */
export interface WheelProps {
  items: readonly WheelItem[];
  index: number;
  onSettle(index: number): void;
  /** Called when a row passes the band while the wheel still turns. */
  onPass(index: number): void;
  accessibilityLabel: string;
  width?: number;
  textStyle: TextStyle;
}

/** The wheels that are still turning, each with a function that chooses the value under its band. */
export const turningWheels = new Map<string, () => void>();

/** Chooses the values that the rider sees. Called at each press, because a wheel may still be turning. */
export function settleWheels() {
  for (const settle of [...turningWheels.values()]) settle();
}

export const ROW_HEIGHT = 40;
/** The chosen row and its neighbours. */
export const ROWS = 3;

/** The band behind the chosen row. */
export const bandColor = (colors: ColorSet) =>
  colors.COLORMODE ? `${colors.WHITE}24` : colors.GRAY_300;

/** Finds the wanted value. If it is missing: the nearest number, or for a text the next one in the alphabet. */
export function nearestIndex(items: readonly WheelItem[], wanted?: string | number): number {
  const exact = items.findIndex(({ value }) => value === wanted);
  if (exact >= 0 || wanted === undefined) return Math.max(0, exact);
  if (typeof wanted === 'string') {
    const next = items.findIndex(({ value }) => String(value) > wanted);
    return next < 0 ? items.length - 1 : next;
  }
  const distances = items.map(({ value }) => Math.abs(Number(value) - wanted));
  return distances.indexOf(Math.min(...distances));
}
