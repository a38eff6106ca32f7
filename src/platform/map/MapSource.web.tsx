/*
 * Puts the features and layers on the board from the context instead of rendering anything itself.
 * Without a board nothing happens.
 */
import { useContext, useEffect, useRef } from 'react';
import { BoardContext } from './BoardContext.web';
import type { MapSourceProps } from './types';

export function MapSource<Item>(props: MapSourceProps<Item>) {
  const { id, features, layers, clusters, pressSize } = props;
  const board = useContext(BoardContext);
  const latest = useRef(props);
  latest.current = props;
  // Only the presence of a handler matters to the effect; a new function with each render reaches
  // the board through `latest`.
  const takesPress = props.onPress !== undefined;
  const takesClusterPress = props.onClusterPress !== undefined;

  // Kept apart from `put`, so that changed features replace the source's content without removing
  // it first.
  useEffect(() => () => board?.remove(id), [board, id]);
  useEffect(() => {
    board?.put({
      id,
      features: features as MapSourceProps<never>['features'],
      layers,
      clusters,
      pressSize,
      ...(takesPress && { onPress: (feature) => latest.current.onPress?.(feature) }),
      ...(takesClusterPress && {
        onClusterPress: (center) => latest.current.onClusterPress?.(center),
      }),
    });
  }, [board, id, features, layers, clusters, pressSize, takesPress, takesClusterPress]);
  return null;
}
