import { configureStore } from '@reduxjs/toolkit';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { analytics } from '@/platform/analytics';
import { press } from '@/testing/press';
import { CustomLinks } from './CustomLinks';

const collection = (name: string, link: string) => ({
  name,
  active: true,
  links: [{ name: link, url: 'https://velmora.example', active: true }],
});

test('one collection is open at a time, and analytics hear of each press', async () => {
  const navigation = {
    custom_link_collections: [collection('Partners', 'Museum'), collection('Legal', 'Imprint')],
  };
  const store = configureStore({ reducer: () => ({ auth: { settings: { navigation } } }) });
  const logEvent = jest.spyOn(analytics, 'logEvent');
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
  expect(logEvent.mock.calls).toEqual([
    ['link_collection_shown', { name: 'Partners' }],
    ['link_collection_shown', { name: 'Legal' }],
  ]);
});
