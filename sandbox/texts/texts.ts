/*
 * Merges the texts of places, offers and the catalogue with the table for the locale and the
 * tenant's own page addresses, then wraps each text in an object.
 */
import { catalogueTexts } from '../city/parts.ts';
import { placeTexts } from '../city/places.ts';
import { pageAddress, type Tenant } from '../tenants/tenant.ts';
import { offerTexts } from '../wallet/texts.ts';
import { isGerman } from './answers/index.ts';
import { english } from './english.ts';
import { german } from './german/index.ts';

/** The texts that replace the app's built-in ones, by their full keys. */
export function textsFor(tenant: Tenant, locale: string): Record<string, { value: string }> {
  if (tenant.isPlain) return {};
  const links = {
    'Feedback.link': pageAddress(tenant, 'contact'),
    'Privacy.link': pageAddress(tenant, 'privacy'),
    'Terms.link': pageAddress(tenant, 'terms'),
  };
  // On equal keys the later spread wins, so the tenant's links replace those of any table.
  const texts = {
    ...placeTexts,
    ...offerTexts,
    ...catalogueTexts,
    ...(isGerman(locale) ? german : english),
    ...links,
  };
  return Object.fromEntries(Object.entries(texts).map(([key, value]) => [key, { value }]));
}
