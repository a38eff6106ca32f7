import { createContext } from 'react';

/** Layers tell the view which pictures they draw; it registers those that are addresses with the map. */
export const PictureContext = createContext<(pictures: readonly string[]) => void>(() => {});
