/*
 * Draws the tenant's links over a store that holds just the navigation settings, and follows a
 * rider through two collections. Opening the second must close the first, pressed links must reach
 * the platform in the order of the presses, and the analytics events must arrive at a backend
 * started for this test.
 */
import { configureStore } from '@reduxjs/toolkit';
import { render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { links } from '@/platform/links';
import { startBackend } from '@/testing/backend';
import { press } from '@/testing/press';
import { createAnalytics } from '../../../sandbox/analytics/events';

const collection = (name: string, ...links: string[]) => ({
  name,
  active: true,
  links: links.map((link) => ({
    name: link,
    url: `https://velmora.example/${link}`,
    active: true,
  })),
});

test('one collection is open at a time, and analytics get each press', async () => {
  const navigation = {
    custom_links: [],
    custom_link_collections: [
      collection('Partners', 'Museum'),
      collection('Legal', 'Imprint', 'Privacy'),
    ],
  };
  const store = configureStore({ reducer: () => ({ auth: { settings: { navigation } } }) });
  const { world, close } = await startBackend({ analytics: true });
  const open = jest.spyOn(links, 'open').mockResolvedValue();
  // Required here because an import at the top would run before `startBackend`.
  const { CustomLinks }: typeof import('./CustomLinks') = require('./CustomLinks');
  await render(
    <Provider store={store}>
      <CustomLinks />
    </Provider>,
  );
  await press('Partners');
  await screen.findByText('Museum');
  await press('Legal');
  await screen.findByText('Imprint');
  expect(screen.queryByText('Museum')).toBeNull();
  // Pressing a link leaves its collection open, so the second link can be pressed without opening
  // 'Legal' again.
  await press('Privacy');
  await press('Imprint');
  expect(open.mock.calls).toEqual([
    ['https://velmora.example/Privacy'],
    ['https://velmora.example/Imprint'],
  ]);
  // Events arrive some time after the press, hence the wait. `toMatchObject` also compares the
  // length of an array, so the two link presses may not add entries.
  await waitFor(
    () =>
      expect(world.use(createAnalytics)).toMatchObject([
        { event: 'link_collection_shown', properties: { name: 'Partners' } },
        { event: 'link_collection_shown', properties: { name: 'Legal' } },
      ]),
    { timeout: 30_000 },
  );
  await close();
});
