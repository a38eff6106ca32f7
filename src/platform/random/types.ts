/** Random bytes for keys and one-time values; at most 1024 at a time. */
export type RandomBytes = (count: number) => Uint8Array;
