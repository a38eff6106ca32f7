/*
 * Renders the tenants as an HTML list of links, in the order of the tenants array, so the tenant
 * of the build comes first.
 */
import { escapeHtml } from '../server/page.ts';
import type { PageSection } from '../world.ts';
import { tenants } from './tenants.ts';

export const tenantsSection: PageSection = () => {
  // Names and descriptions are free text, so they are escaped before they go into the markup.
  const rows = tenants.map(
    ({ slug, name, code, about }) =>
      `<p><a href="/sandbox?tenant=${slug}"><b>${escapeHtml(name)}</b></a> ${code}<br>${escapeHtml(about)}</p>`,
  );
  return `<h2>Tenants</h2>\n${rows.join('\n')}`;
};
