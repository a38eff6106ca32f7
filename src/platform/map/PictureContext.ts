import { createContext } from 'react';

/** Layers tell the view which addresses they draw; it registers the pictures with the map. */
export const PictureContext = createContext<(address: string) => void>(() => {});

/** The library downloads pictures that have a name; a bare address as a name is deprecated. */
export const pictureName = (picture: string) =>
  /^https?:/.test(picture) ? `picture ${picture}` : picture;
