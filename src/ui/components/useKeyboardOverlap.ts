import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { Keyboard, type KeyboardEvent, type View } from 'react-native';

/**
 * How much of a view the on-screen keyboard covers. Measured, because some phones shrink the
 * window for the keyboard and others lay it over.
 */
export function useKeyboardOverlap() {
  const ref = useRef<ComponentRef<typeof View>>(null);
  const [overlap, setOverlap] = useState(0);
  useEffect(() => {
    const onShow = ({ endCoordinates }: Pick<KeyboardEvent, 'endCoordinates'>) =>
      ref.current?.measureInWindow((_x, y, _width, height) =>
        setOverlap(Math.max(0, y + height - endCoordinates.screenY)),
      );
    const onHide = () => setOverlap(0);
    // A keyboard that is already open sends no event.
    const present = Keyboard.isVisible() && Keyboard.metrics();
    if (present) onShow({ endCoordinates: present });
    const subscriptions = [
      // Only iOS reports it beforehand.
      Keyboard.addListener('keyboardWillShow', onShow),
      Keyboard.addListener('keyboardDidShow', onShow),
      Keyboard.addListener('keyboardWillHide', onHide),
      Keyboard.addListener('keyboardDidHide', onHide),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return { ref, overlap };
}
