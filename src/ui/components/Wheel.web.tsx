import {
  type CSSProperties,
  type KeyboardEvent,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
} from 'react';
import { Colors } from '@/core/palette';
import { corners } from '../theme/corners';
import { Text } from './Text';
import { bandColor, ROW_HEIGHT, ROWS, type WheelProps } from './wheelItems';

/** Milliseconds without movement after which the wheel is at rest. */
const REST = 90;
const STEPS: Record<string, number> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -4,
  PageDown: 4,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

/** A list box that snaps to a row. The phones' wheel doesn't snap in a browser. */
export function Wheel(props: WheelProps) {
  const { items, index, onSettle, accessibilityLabel, width, textStyle } = props;
  const id = useId();
  const list = useRef<HTMLDivElement>(null);
  const latest = useRef(props);
  latest.current = props;

  useLayoutEffect(() => {
    if (list.current && rowOf(list.current) !== index) list.current.scrollTop = index * ROW_HEIGHT;
  }, [index]);

  useEffect(() => {
    const element = list.current;
    if (!element) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const moved = () => {
      if (element.clientHeight > 0) latest.current.onPass(rowOf(element));
      clearTimeout(timer);
      timer = setTimeout(() => {
        if (element.clientHeight > 0) latest.current.onSettle(rowOf(element));
      }, REST);
    };
    // A covered screen loses its scroll position. The rider hasn't chosen that, so it is restored.
    const shown = new ResizeObserver(() => {
      element.scrollTop = latest.current.index * ROW_HEIGHT;
    });
    element.addEventListener('scroll', moved, { passive: true });
    shown.observe(element);
    return () => {
      clearTimeout(timer);
      element.removeEventListener('scroll', moved);
      shown.disconnect();
    };
  }, []);

  /** Scrolls to the row, even if it is already chosen and the wheel has only moved on. */
  const choose = (at: number) => {
    if (list.current) list.current.scrollTop = at * ROW_HEIGHT;
    onSettle(at);
  };

  const onKeyDown = (event: KeyboardEvent) => {
    const step = STEPS[event.key];
    if (step === undefined) return;
    event.preventDefault();
    choose(Math.min(items.length - 1, Math.max(0, index + step)));
  };

  return (
    <div style={{ position: 'relative', width: width ?? '100%', height: ROWS * ROW_HEIGHT }}>
      <div style={{ ...band, top: ROW_HEIGHT, background: bandColor(Colors.colors) }} />
      <div
        ref={list}
        role="listbox"
        tabIndex={0}
        aria-label={accessibilityLabel}
        aria-activedescendant={`${id}${index}`}
        onKeyDown={onKeyDown}
        style={{ ...scroller, paddingBlock: ROW_HEIGHT }}
      >
        {items.map(({ label }, at) => (
          // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/useFocusableInteractive: the list takes the keys
          <div
            // The browser scrolls along if the row under the band moves. With values as keys, the wheel would turn when
            // a time is no longer offered.
            // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
            key={at}
            id={`${id}${at}`}
            role="option"
            aria-selected={at === index}
            onClick={() => choose(at)}
            style={row}
          >
            <Text numberOfLines={1} style={[textStyle, { fontVariant: ['tabular-nums'] }]}>
              {label}
            </Text>
          </div>
        ))}
      </div>
    </div>
  );
}

const rowOf = ({ scrollTop }: HTMLElement) => Math.round(scrollTop / ROW_HEIGHT);

const band: CSSProperties = {
  position: 'absolute',
  width: '100%',
  height: ROW_HEIGHT,
  borderRadius: corners.control,
};
const scroller: CSSProperties = {
  position: 'relative',
  boxSizing: 'border-box',
  height: '100%',
  overflowY: 'auto',
  overscrollBehavior: 'contain',
  scrollSnapType: 'y mandatory',
  scrollbarWidth: 'none',
  touchAction: 'pan-y',
  outlineOffset: -2,
  maskImage: 'linear-gradient(#0002, #000 38%, #000 62%, #0002)',
};
const row: CSSProperties = {
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  height: ROW_HEIGHT,
  scrollSnapAlign: 'center',
  cursor: 'pointer',
  userSelect: 'none',
};
