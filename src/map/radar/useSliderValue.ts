import { useState } from 'react';

/** The slider's properties that set its thumb. A value that is set while the thumb moves would make it jump. */
export function useSliderValue(value: number, _most: number, _onChange: (value: number) => void) {
  const [first] = useState(value);
  return { value: first };
}
