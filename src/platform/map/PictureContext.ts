import { createContext } from 'react';

interface Pictures {
  /** Of the pictures that are registered with the map. */
  addresses: readonly string[];
  /**
   * Registers those of a layer's pictures that are addresses. Pictures with a stand-in are loaded first, because the
   * map doesn't report a missing one.
   */
  add(pictures: readonly string[], hasStandIn: boolean): void;
}

export const PictureContext = createContext<Pictures>({ addresses: [], add() {} });
