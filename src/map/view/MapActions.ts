import { createContext, type RefObject, useContext } from 'react';
import type { MapCamera, MapHandle } from '@/platform/map/types';

/** The map screen's own operations, which the layers need at a press. */
export interface MapActions {
  moveToLocation(
    latitude: number,
    longitude: number,
    withOffset?: boolean,
    withZoom?: boolean,
    zoom?: number,
    offset?: number,
  ): void | Promise<void>;
  checkForLocationPermission(prompt?: boolean): void | Promise<void>;
  /** Shows a tutorial that is due before a vehicle or a station is chosen. */
  checkTutorial(categoryId?: number, continuation?: () => void): Promise<void>;
  openRewardDialog(isOpen: boolean): void;
  isRewardDialogOpen(): boolean;
  mapRef: RefObject<MapHandle | null>;
  cameraRef: RefObject<MapCamera | null>;
}

export const MapActionsContext = createContext<MapActions | undefined>(undefined);

export function useMapActions(): MapActions {
  const actions = useContext(MapActionsContext);
  if (!actions) throw new Error('The layer stands outside the map');
  return actions;
}
