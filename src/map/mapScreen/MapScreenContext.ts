import { createContext, type RefObject, useContext } from 'react';
import type { Vehicle } from '@/core/records/vehicle';
import type { MapCamera, MapHandle } from '@/platform/map/types';
import type { OverlayFlags } from './flags';
import type { MapOperations } from './operations';

export interface ClosableSheet {
  close(): void;
}

/** What everything over the map may use. Only `flags` (see `MapScreenValue`) changes while the screen is open. */
export interface MapScreenActions extends MapOperations {
  mapRef: RefObject<MapHandle | null>;
  cameraRef: RefObject<MapCamera | null>;
  /** The camera follows the ride until the rider's finger moves the map. */
  isFollowing: RefObject<boolean>;
  /** Sheets that a press on the map closes. They set these refs themselves. */
  pointOfInterestRef: RefObject<ClosableSheet | null>;
  dockingStationRef: RefObject<ClosableSheet | null>;
  /** The `ref` of the link that led to this vehicle. It is sent with the reservation or ride. */
  getDeepLinkRef(vehicle: Partial<Vehicle>): string | undefined;
  setFlag<Name extends keyof OverlayFlags>(name: Name, value: OverlayFlags[Name]): void;
}

export type MapScreenValue = MapScreenActions & { flags: OverlayFlags };

export const MapScreenContext = createContext<MapScreenValue | undefined>(undefined);

export function useMapScreen(): MapScreenValue {
  const value = useContext(MapScreenContext);
  if (!value) throw new Error('The component stands outside the map screen');
  return value;
}
