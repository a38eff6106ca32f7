/*
 * Takes one rider through the app against a running sandbox: identity check, change of name,
 * joining and leaving a group by links, answering a request to an own group, and the support chat.
 * Alerts and app state listeners are collected in `alerts` and `appStateListeners` instead of
 * reaching the system, so that the test can press buttons and play a return from the background.
 * The steps build on each other, and the last checks show that nothing was asked or sent more
 * often than expected.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { Alert, type AlertButton, AppState, type AppStateStatus } from 'react-native';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { createGroups } from '../../sandbox/business/groups';
import type { Rider } from '../../sandbox/riders/riders';
import { UNVERIFIED_RIDER } from '../../sandbox/riders/sampleRiders';
import { createVerification } from '../../sandbox/riders/verification';
import type { Sandbox } from '../../sandbox/start';

// Always calls the given function, so the app behaves like a build that has the kits.
jest.mock('@/platform/kits', () => ({ loadKit: (_name: string, load: () => unknown) => load() }));
jest.mock('react-native-zendesk-chat', () => ({
  default: { init: jest.fn(), startChat: jest.fn() },
}));

const chat = jest.requireMock('react-native-zendesk-chat').default;
const { launchVeriff } = jest.requireMock('@veriff/react-native-sdk').default;

const alerts: { message?: string | null; buttons?: AlertButton[] }[] = [];

/**
 * Answers alerts in the order in which they opened. It waits until the oldest one has the expected
 * message, so an unexpected alert stays in front and fails the test here.
 */
async function answer(message: RegExp, text: string) {
  await waitFor(() => expect(alerts[0]?.message).toMatch(message));
  // An alert that opens by itself ignores taps at first.
  await act(() => new Promise((resolve) => setTimeout(resolve, 600)));
  // Taking the alert out leaves only unanswered ones in the list, which has to be empty at the
  // end.
  const button = alerts.shift()?.buttons?.find((each) => each.text === text);
  await act(async () => button?.onPress?.());
}

const appStateListeners = new Set<(state: AppStateStatus) => void>();

async function returnThrice() {
  // Gives background, active, background, active, background, active: three returns to the app.
  for (const state of Array<AppStateStatus[]>(3).fill(['background', 'active']).flat()) {
    AppState.currentState = state;
    await act(async () => {
      // Copied first, because a listener may add or remove others while the loop runs.
      for (const listener of [...appStateListeners]) listener(state);
    });
  }
}

let sandbox: Sandbox;
afterAll(() => sandbox.close());

test('a rider goes through identity check, name, two groups and chat', async () => {
  jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_, message, buttons) => void alerts.push({ message, buttons }));
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    appStateListeners.add(listener);
    return { remove: () => appStateListeners.delete(listener) };
  });
  sandbox = await startBackend();
  const { world } = sandbox;
  // A short colour, so that the check of the identity kit's branding also covers its long form:
  // #1A5 doubles each digit to #11AA55.
  world.settings.set('theme.colors.main', { primary: '#1A5' });
  await mountApp();
  const { LinkingService } =
    require('@/shell/links/linkingService') as typeof import('@/shell/links/linkingService');
  const open = (link: string) =>
    act(async () => LinkingService.linkRoute(`${sandbox.url}/${link}`));
  // Lists the requests so far that may have changed a group. The prefix also matches
  // "/groups-management", which the last expected path needs.
  const writes = () =>
    world.record
      .list()
      .filter(({ method, path }) => method !== 'GET' && path.startsWith('/groups'));
  const rider = await signIn(
    world,
    world.sampleRiders.find(({ email }) => email === UNVERIFIED_RIDER),
  );

  // Fails a single launch. The rider has to see the alert and then be able to start again with the
  // same button.
  launchVeriff.mockRejectedValueOnce(new Error('No activity'));
  await press('Add Driving License');
  await answer(/something went wrong/, 'OK');
  // The verdict is in the sandbox before the kit reports back. The kit's status says only that the
  // rider is through, here with a rejection.
  launchVeriff.mockImplementation(async ({ sessionToken }: { sessionToken: string }) => {
    world.use(createVerification).finish(sessionToken, 'REJECTED');
    return { status: 'STATUS_DONE' };
  });
  await press('Add Driving License');
  await hands.see(/^Please check your messages/);
  expect(launchVeriff).toHaveBeenLastCalledWith({
    sessionToken: expect.any(String),
    branding: { primary: '#11AA55' },
  });

  await open('profile');
  await press('Full Name: Uma Verhoef');
  await hands.type('Last Name', 'van der Berg');
  await press('Save');
  await hands.seeButton('Full Name: Uma van der Berg');

  // The rider asks to join a group, is accepted, and leaves it by the link in a mail.
  const groups = world.use(createGroups);
  const theirs = groups.withCode('LANG42');
  // The link has the code in lower case, yet the request is expected at "/groups/LANG42/join".
  await open('joinBusiness?code=lang42');
  await press('Next');
  await answer(/^Your request to join/, 'OK');
  // Accepts the request directly in the sandbox, because the rider can't leave a group before
  // being a member.
  groups.answer(theirs, theirs.requests[0]?.id ?? 0, 'APPROVED');
  await open('leaveBusiness?code=LANG42');
  await waitFor(() => expect(alerts).toHaveLength(1));
  // While the question is open, only the request to join has been sent; leaving waits for the YES.
  expect(writes()).toHaveLength(1);
  await answer(/leave the business group/, 'YES');
  await answer(/successfully left/, 'OK');

  const own = groups.add(rider, 'office@north.example');
  // Another rider's request is made in the sandbox, so that this rider, as the owner, has
  // something to answer. The link gets its state when it is opened.
  const request = groups.join(world.riders.findByEmail('jonas@velmora.example') as Rider, own);
  const link = `updateBusinessRequest?groupId=${own.id}&requestId=${request?.id}&state=`;
  await open(`${link}APPROVED`);
  await answer(/wants to join/, 'Accept');
  await answer(/Successfully accepted/, 'OK');
  // The link has been dealt with by now. If a return handled it again, a further alert or write
  // would show up in the checks at the end.
  await returnThrice();

  // A rejected rider has no step left to do, so the scan button shows again.
  sandbox.clock.advance(30_000);
  await press('Close');
  await open('wallet?openBusiness');
  await hands.see(own.code);
  await open('map');
  await hands.seeButton('Scan a vehicle');
  await press('Menu');
  await hands.see('Documents rejected');
  await press('Support chat');
  await waitFor(() => expect(chat.startChat).toHaveBeenCalled());
  // Exactly one start, with the key and the app id in this order.
  expect(chat.init.mock.calls).toEqual([['sandbox-chat', 'velmora-rider']]);
  expect(chat.startChat.mock.calls).toEqual([
    [
      {
        name: 'Uma van der Berg',
        email: UNVERIFIED_RIDER,
        phone: rider.customer.phone,
        behaviorFlags: {
          showAgentAvailability: false,
          showChatTranscriptPrompt: false,
          showOfflineForm: true,
        },
        messagingOptions: { botName: 'Customer Support' },
        preChatFormOptions: { email: 'hidden', name: 'hidden', phone: 'hidden' },
        localizedDismissButtonTitle: 'Dismiss',
      },
    ],
  ]);

  expect(alerts).toEqual([]);
  // Three writes in the order of the steps; repeating any of them would make the list longer.
  expect(writes().map(({ path }) => path)).toEqual([
    '/groups/LANG42/join',
    '/groups/LANG42/leave',
    `/groups-management/${own.id}/requests/${request?.id}`,
  ]);
  // `queryByRole` gives null when nothing matches, where `getByRole` would throw.
  expect(screen.queryByRole('button', { name: /^Complete your Profile/ })).toBeNull();
});
