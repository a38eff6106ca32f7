import { freshState } from '@/testing/state';
import { openZendeskChat } from './openZendeskChat';

jest.mock('@/platform/kits', () => ({ loadKit: (_name: string, load: () => unknown) => load() }));
jest.mock('react-native-zendesk-chat', () => ({
  default: { init: jest.fn(), startChat: jest.fn() },
}));

test('a tap starts the kit if nothing has, and hands over the rider of that moment', async () => {
  const { init, startChat } = jest.requireMock('react-native-zendesk-chat').default;
  const state = freshState();
  state.auth.settings.zendesk.key = 'key';
  for (const email of ['mia@velmora.example', 'jonas@velmora.example']) {
    state.auth.getCustomer.customer.email = email;
    await openZendeskChat(state);
    expect(startChat).toHaveBeenLastCalledWith(expect.objectContaining({ email }));
  }
  expect(init).toHaveBeenCalledTimes(1);
});
