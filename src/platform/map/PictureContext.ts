import { createContext } from 'react';

interface Pictures {
  /** Those that the map has. */
  addresses: readonly string[];
  /**
   * Layers name the pictures that they draw; addresses among them are registered with the map. A picture with a stand-
   * in is loaded first: the map doesn't report a missing one.
   */
  add(pictures: readonly string[], hasStandIn: boolean): void;
}

export const PictureContext = createContext<Pictures>({ addresses: [], add() {} });
