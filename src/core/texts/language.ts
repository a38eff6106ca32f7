import dayjs from 'dayjs';
import 'dayjs/locale/ar';
import 'dayjs/locale/de';
import 'dayjs/locale/el';
import 'dayjs/locale/en-gb';
import 'dayjs/locale/es';
import 'dayjs/locale/fr';
import 'dayjs/locale/ka';
import 'dayjs/locale/nl';
import 'dayjs/locale/sr';
import { device } from '@/platform/device';
import { launch } from '@/platform/launch';
import { layoutDirection } from '@/platform/layoutDirection';
import { storage } from '@/platform/storage';
import { RTL_LANGUAGES } from '../constants';

const DATE_LANGUAGES = ['de', 'fr', 'es', 'nl', 'ar', 'el', 'ka', 'sr'];
const CURRENT_LOCALE = 'currentLocale';

/**
 * Writes dates in the device's language if the app has its names of months and days, otherwise in British English.
 * Returns the code of the language.
 */
export function setDateLocale(): string {
  const language = device.locales()[0]?.languageCode ?? '';
  const code = DATE_LANGUAGES.includes(language) ? language : 'en-gb';
  dayjs.locale(code);
  return code;
}

/**
 * The system turns the layout only at a restart: when the device's language has changed to one
 * written the other way, the app restarts at once.
 */
export async function checkLanguageRestart(): Promise<void> {
  const language = device.locales()[0]?.languageTag.split('-')[0];
  if (!language || (await storage.getItem(CURRENT_LOCALE)) === language) return;
  await storage.setItem(CURRENT_LOCALE, language);
  const isRtl = RTL_LANGUAGES.includes(language);
  if (isRtl === layoutDirection.isRtl()) return;
  await layoutDirection.force(isRtl);
  launch.restart();
}
