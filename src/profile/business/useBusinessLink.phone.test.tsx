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

test('only a link with ids of digits and a decision reaches the workflow', async () => {
  const store = configureStore({ reducer: rootReducer });
  const dispatch = jest.spyOn(store, 'dispatch');
  const { result } = await renderHook(() => useBusinessLink(() => {}), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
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
