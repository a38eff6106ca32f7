import { createContext } from 'react';

/** Layers tell the view which addresses they draw; it registers the pictures with the map. */
export const PictureContext = createContext<(addresses: readonly string[]) => void>(() => {});
