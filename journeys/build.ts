import { buildWebApp } from '../scripts/webApp.ts';

/** Playwright runs this before the first journey. */
export default async () => {
  await buildWebApp();
};
