import { layoutDirection } from '@/platform/layoutDirection';

/** Whether the screen reads from right to left; fixed from one start of the app to the next. */
export const isRtlSet = () => layoutDirection.isRtl();

export const getWritingDirection = () => (isRtlSet() ? 'rtl' : 'ltr');
export const getTextAlign = () => (isRtlSet() ? 'right' : 'left');
export const getRowDirection = () => (isRtlSet() ? 'row-reverse' : 'row');

/** Keeps signs and figures ("-€2", "**** 4242", "9:00 - 9:30") in order among words that run from right to left. */
export const asWritten = (text: string) => (isRtlSet() ? `\u200e${text}` : text);
