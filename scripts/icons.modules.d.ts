// Neither package brings types; these are the few calls that the icon generator makes.
declare module 'pathkit-wasm/bin/pathkit.js' {
  export interface Path {
    addPath(path: Path): void;
    /**
     * Changes the path itself: the generator ignores what it returns.
     */
    stroke(options: { width: number; join: unknown; cap: unknown }): Path;
    /**
     * Coordinates follow the verb; a conic has its weight as a fifth number.
     */
    toCmds(): [verb: number, ...points: number[]][];
  }
  interface PathKit {
    NewPath(): Path;
    /**
     * Null when the path data can't be read, which the generator turns into an error.
     */
    FromSVGString(d: string): Path | null;
    MOVE_VERB: number;
    LINE_VERB: number;
    QUAD_VERB: number;
    CONIC_VERB: number;
    CUBIC_VERB: number;
    StrokeJoin: { ROUND: unknown };
    StrokeCap: { ROUND: unknown; BUTT: unknown };
  }
  export default function PathKitInit(options: { wasmBinary: Uint8Array }): Promise<PathKit>;
}

declare module 'svg2ttf' {
  export default function svg2ttf(
    svgFont: string,
    options: { ts: number; description: string; url: string; version: string },
  ): { buffer: Uint8Array };
}
