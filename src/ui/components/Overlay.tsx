import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import {
  createContext,
  type PropsWithChildren,
  type ReactNode,
  useContext,
  useEffect,
  useId,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { IsInFront } from './PressArea';

interface Layer {
  content: ReactNode;
  isModal: boolean;
}

interface Layers {
  put(id: string, layer: Layer): void;
  remove(id: string): void;
}

const LayersContext = createContext<Layers | null>(null);

/**
 * Draws layers over everything inside it, including headers. The platform's modal windows can't be used for this: they
 * lose alerts that open while they close, allow only one at a time on iOS, and leave the phone frame in a desktop
 * browser.
 */
export function OverlayHost({ children }: PropsWithChildren) {
  const [layers, setLayers] = useState<ReadonlyMap<string, Layer>>(new Map());
  const actions = useMemo<Layers>(
    () => ({
      put: (id, layer) => setLayers((held) => new Map(held).set(id, layer)),
      remove: (id) =>
        setLayers((held) => {
          const rest = new Map(held);
          rest.delete(id);
          return rest;
        }),
    }),
    [],
  );
  const drawn = [...layers];
  const highest = drawn.findLastIndex(([, { isModal }]) => isModal);
  return (
    <LayersContext.Provider value={actions}>
      <IsInFront value={highest < 0}>
        <View style={styles.app} aria-hidden={highest >= 0}>
          {children}
        </View>
      </IsInFront>
      {drawn.map(([id, { content }], place) => (
        <View key={id} style={styles.layer} aria-hidden={place < highest}>
          <IsInFront value={place >= highest}>{content}</IsInFront>
        </View>
      ))}
    </LayersContext.Provider>
  );
}

interface OverlayProps {
  /** Hides everything else from screen readers, and is in front of it. */
  isModal?: boolean;
  /** Set while the layer slides out. It then hides nothing from screen readers any more. */
  isLeaving?: boolean;
}

/**
 * A layer over the whole app. It still belongs to its screen: navigation hooks work in it, and it is hidden while
 * another screen is in front.
 */
export function Overlay({ isModal, isLeaving, children }: PropsWithChildren<OverlayProps>) {
  const id = useId();
  const layers = useContext(LayersContext);
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const [inFront, setInFront] = useState(() => navigation?.isFocused() ?? true);

  useEffect(() => {
    if (!navigation) return undefined;
    // The focus may have moved since the first render.
    setInFront(navigation.isFocused());
    const ends = [
      navigation.addListener('focus', () => setInFront(true)),
      navigation.addListener('blur', () => setInFront(false)),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [navigation]);

  const layer = inFront ? (
    <NavigationContext.Provider value={navigation}>
      <NavigationRouteContext.Provider value={route}>{children}</NavigationRouteContext.Provider>
    </NavigationContext.Provider>
  ) : null;

  // Before the screen is painted: fields in the layer must show typed characters at once.
  useLayoutEffect(() =>
    layers?.put(id, { content: layer, isModal: Boolean(isModal && !isLeaving && inFront) }),
  );
  useLayoutEffect(() => () => layers?.remove(id), [layers, id]);

  // Without a host (a component mounted alone in a test), it covers its parent.
  return layers ? null : <View style={styles.layer}>{layer}</View>;
}

const styles = StyleSheet.create({
  app: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
