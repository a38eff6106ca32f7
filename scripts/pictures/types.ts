export interface Picture {
  /** Path of the PNG from the project's root. */
  file: string;
  svg: string;
  /** Width in pixels at the lowest density; the drawing's own proportions give the height. */
  width: number;
  /** 2 and 3 add "@2x" and "@3x" files, for pictures that are shown at their own size. */
  densities?: number[];
  /** Size of the palette; 0 keeps soft gradients, at several times the size. */
  colours?: number;
  /** Stands in the file: by it `scripts/checkBuild.js` knows what is the sample operator's. */
  title?: string;
}
