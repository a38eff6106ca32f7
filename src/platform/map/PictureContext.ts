import { createContext } from 'react';

interface Pictures {
  /** Those that the map has. */
  addresses: readonly string[];
  /**
   * Layers tell the view which pictures they draw; it registers those that are addresses with the map. What has
   * a stand-in is loaded first: the map never says that it has got none.
   */
  add(pictures: readonly string[], hasStandIn: boolean): void;
}

export const PictureContext = createContext<Pictures>({ addresses: [], add() {} });
