/*
 * Runs openZendeskChat twice on one state object, with the e-mail address changed in between,
 * against mocks of the kit loader and the chat kit.
 */
import { freshState } from '@/testing/state';
import { openZendeskChat } from './openZendeskChat';

jest.mock('@/platform/kits', () => ({ loadKit: (_name: string, load: () => unknown) => load() }));
jest.mock('react-native-zendesk-chat', () => ({
  default: { init: jest.fn(), startChat: jest.fn() },
}));

test('the chat starts its kit once, and each time gets the details of the rider who opens it', async () => {
  const { init, startChat } = jest.requireMock('react-native-zendesk-chat').default;
  const state = freshState();
  state.auth.settings.zendesk.key = 'key';
  // Both passes share the loaded module, so a second start would show up in the count of init
  // calls below.
  for (const email of ['mia@velmora.example', 'jonas@velmora.example']) {
    state.auth.getCustomer.customer.email = email;
    await openZendeskChat(state);
    expect(startChat).toHaveBeenLastCalledWith(expect.objectContaining({ email }));
  }
  expect(init).toHaveBeenCalledTimes(1);
});
