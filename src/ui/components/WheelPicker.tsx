import { useEffect, useEffectEvent, useId } from 'react';
import { textStyles } from '../theme/textStyles';
import { useOwnDrags } from './Sheet';
import { Wheel } from './Wheel';
import { nearestIndex, turningWheels, type WheelItem } from './wheelItems';

interface WheelPickerProps<Value extends string | number> {
  items: readonly WheelItem<Value>[];
  /** A value that is not in the list becomes the nearest one, and `onChange` is called. */
  value: Value | undefined;
  /** Called when the wheel rests on another value, and when a control is pressed while it still turns. */
  onChange(value: Value): void;
  accessibilityLabel: string;
  /** Points; by default the parent's width. */
  width?: number;
  /** For wheels that stand close together. */
  isNarrow?: boolean;
}

/** A wheel of labelled values. */
export function WheelPicker<Value extends string | number>(props: WheelPickerProps<Value>) {
  const { items, value, onChange, isNarrow, ...look } = props;
  useOwnDrags();
  const index = nearestIndex(items, value);
  const shown = items[index]?.value;

  const correct = useEffectEvent(onChange);
  useEffect(() => {
    if (shown !== undefined && shown !== value) correct(shown);
  }, [shown, value]);

  const id = useId();
  useEffect(() => () => void turningWheels.delete(id), [id]);
  const settle = (at: number) => {
    turningWheels.delete(id);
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
      onPass={(at) => turningWheels.set(id, () => settle(at))}
      textStyle={isNarrow ? textStyles.heading : textStyles.title}
    />
  );
}
