import { isRtlSet } from '@/core/utils/direction';

/** The long arrows that lead on and back: they follow the reading direction. */
export const forwardArrow = () => (isRtlSet() ? 'arrows-left-long' : 'arrows-right-long');
export const backArrow = () => (isRtlSet() ? 'arrows-right-long' : 'arrows-left-long');

/** The short one at the end of a row that leads on. */
export const forwardChevron = () => (isRtlSet() ? 'left-arrow' : 'right-arrow');
