import { useState } from 'react';

/** The slider gets only its first value, because setting one while the thumb moves would make the thumb jump. */
export function useSliderValue(value: number, _most: number, _onChange: (value: number) => void) {
  const [first] = useState(value);
  return { value: first };
}
