/*
 * Feeds the link handler, over a store with the app's root reducer, a series of links that each
 * differ from a complete one by at most one field. The last change is empty, so the complete link
 * goes through as it stands and must cause the single dispatch.
 */
import { configureStore } from '@reduxjs/toolkit';
import { renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { rootReducer } from '@/shell/rootReducer';
import { updateBusinessRequestState } from './store/actions';
import { useBusinessLink } from './useBusinessLink';

const good = {
  deeplinkPath: 'updateBusinessRequest',
  groupId: '301',
  requestId: '7',
  state: 'REJECTED',
};

test('a link to answer a request counts only with numeric ids and a valid decision', async () => {
  const store = configureStore({ reducer: rootReducer });
  const dispatch = jest.spyOn(store, 'dispatch');
  const { result } = await renderHook(() => useBusinessLink(() => {}), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  // `Number('7e0')` would give 7, so just the test for bare digits keeps that link out.
  for (const change of [
    { state: 'OWNER' },
    { groupId: '301/..' },
    { requestId: '7e0' },
    { requestId: undefined },
    {},
  ]) {
    result.current({ ...good, ...change });
  }
  expect(dispatch.mock.calls).toEqual([
    [updateBusinessRequestState({ groupId: 301, requestId: 7, state: 'REJECTED' })],
  ]);
});
