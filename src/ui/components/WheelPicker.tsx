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
  accessibilityLabel: string;
  /** Points; without it, what its parent gives. */
  width?: number;
  rows?: 3 | 5;
  fontSize?: number;
}

/** A wheel of labelled values. */
export function WheelPicker<Value extends string | number>(props: WheelPickerProps<Value>) {
  const { items, value, onChange, rows = 3, fontSize = 22, ...look } = props;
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
  if (shown === undefined) return null;
  return (
    <Wheel
      {...look}
      items={items}
      index={index}
      onSettle={settle}
      rows={rows}
      fontSize={fontSize}
    />
  );
}
