export interface Picture {
  /** Path of the PNG from the project's root. */
  file: string;
  svg: string;
  /** Width in pixels at the lowest density. The height follows from the drawing's proportions. */
  width: number;
  /** 2 and 3 add "@2x" and "@3x" files, for pictures that are shown at their full size. */
  densities?: number[];
  /** Number of colours in the palette. 0 keeps all, for soft gradients, but makes the file several times as large. */
  colours?: number;
  /** Written into the file: `scripts/checkBuild.js` recognises the sample operator's pictures by it. */
  title?: string;
}
