/** `boxShadow` draws the same on phones and in the browser. */
export const lightShadow = { boxShadow: '0px 2px 6px rgba(11, 27, 42, 0.12)' } as const;

/** For cards, and for controls that float. */
export const softShadow = { boxShadow: '0px 3px 14px rgba(0, 0, 0, 0.1)' } as const;
