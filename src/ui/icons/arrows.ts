import { isRtlSet } from '@/core/utils/direction';

/** The long arrows for "next" and "back", which follow the reading direction. */
export const forwardArrow = () => (isRtlSet() ? 'arrows-left-long' : 'arrows-right-long');
export const backArrow = () => (isRtlSet() ? 'arrows-right-long' : 'arrows-left-long');

/** The short arrow at the end of a row that opens something. */
export const forwardChevron = () => (isRtlSet() ? 'left-arrow' : 'right-arrow');
