import { loadFont } from '@/platform/fonts';

/** The font's own name and its file's name: Android finds a built-in font by one, iOS by the other. */
export const ICON_FONT = 'RiderIcons';

/**
 * Phones carry the font in their build, where this resolves at once. The browser and a development client fetch it;
 * until then every glyph would be an empty box.
 */
export const loadIconFont = () =>
  loadFont(ICON_FONT, require('../../../assets/fonts/RiderIcons.ttf'));
