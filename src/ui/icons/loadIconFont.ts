import { loadFont } from '@/platform/fonts';

/** Both the font's own name and its file's name, because Android finds a built-in font by one and iOS by the other. */
export const ICON_FONT = 'RiderIcons';

/**
 * On phones the font is part of the build, and this resolves at once. Browsers and development clients have to load it;
 * until then every glyph would be an empty box.
 */
export const loadIconFont = () =>
  loadFont(ICON_FONT, require('../../../assets/fonts/RiderIcons.ttf'));
