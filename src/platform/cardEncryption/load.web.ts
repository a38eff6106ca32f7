/** A chunk of its own. */
export const loadLibraries = () => import('./libraries');
