import { useEffect, useEffectEvent } from 'react';
import { useOwnDrags } from './Sheet';
import { Wheel } from './Wheel';
import { nearestIndex, type WheelItem } from './wheelItems';

interface WheelPickerProps<Value extends string | number> {
  items: readonly WheelItem<Value>[];
  /** One that is not in the list becomes the nearest that is, and `onChange` hears of it. */
  value: Value | undefined;
  /** The wheel has come to rest on another value. */
  onChange(value: Value): void;
  /** Hears of each value under the band at once, for a press that comes before the wheel rests. */
  onPass?(value: Value): void;
  accessibilityLabel: string;
  /** Points; without it, what its parent gives. */
  width?: number;
  rows?: 3 | 5;
  fontSize?: number;
}

/** A wheel of labelled values. */
export function WheelPicker<Value extends string | number>(props: WheelPickerProps<Value>) {
  const { items, value, onChange, onPass, rows = 3, fontSize = 22, ...look } = props;
  useOwnDrags();
  const index = nearestIndex(items, value);
  const shown = items[index]?.value;

  const correct = useEffectEvent(onChange);
  useEffect(() => {
    if (shown !== undefined && shown !== value) correct(shown);
  }, [shown, value]);

  const settle = (at: number) => {
    const item = items[at];
    if (item && at !== index) onChange(item.value);
  };
  function pass(at: number) {
    const item = items[at];
    if (item) onPass?.(item.value);
  }
  if (shown === undefined) return null;
  return (
    <Wheel
      {...look}
      items={items}
      index={index}
      onSettle={settle}
      onPass={pass}
      rows={rows}
      fontSize={fontSize}
    />
  );
}
