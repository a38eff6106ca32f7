import { startBackend } from '@/testing/backend';
import { restartCode } from '@/testing/restart';
import { createAnalytics } from '../../../sandbox/analytics/events';
import type { Sandbox } from '../../../sandbox/start';
import { storage } from '../storage';

let sandbox: Sandbox;
const mockKits: import('posthog-react-native').PostHog[] = [];
let mockIsBroken = false;

jest.mock('posthog-react-native', () => {
  const { PostHog } = jest.requireActual('posthog-react-native');
  return {
    PostHog: jest.fn((key, options) => {
      if (mockIsBroken) throw new Error('No kit');
      mockKits.push(new PostHog(key, options));
      return mockKits.at(-1);
    }),
  };
});

beforeAll(async () => {
  sandbox = await startBackend({ analytics: true });
});
afterAll(() => sandbox.close());

/** Starts the app again on the same device. */
async function launch() {
  for (const kit of mockKits.splice(0)) await kit.shutdown();
  restartCode();
  jest.doMock('../storage', () => ({ storage }));
  sandbox.world.record.clear();
  const { analytics }: typeof import('.') = require('.');
  const core: typeof import('@/core/telemetry/analytics') = require('@/core/telemetry/analytics');
  /** Returns the event as the service gets it. */
  async function send(name: string) {
    await core.sendEvent(name);
    await mockKits[0]?.flush();
    return sandbox.world.use(createAnalytics).find(({ event }) => event === name);
  }
  return { analytics, send };
}

test('only the app’s own events are sent, with the rider’s properties', async () => {
  const { analytics, send } = await launch();
  await analytics.setUserProperties({ email: 'mia@velmora.example', rentalId: '7' });
  await analytics.setUserProperties({ phone: '+431', rentalId: undefined });
  expect(mockKits).toEqual([]);
  const { $set, $unset } = (await send('first'))?.properties ?? {};
  expect([$set, $unset]).toEqual([{ email: 'mia@velmora.example', phone: '+431' }, ['rentalId']]);
  expect(sandbox.world.use(createAnalytics)).toHaveLength(1);
  const paths = sandbox.world.record.list().map(({ path }) => path);
  expect(paths.sort()).toEqual(['/array/sandbox/config', '/batch/']);
});

test.each([true, false])(
  'after a logout nothing points to the old rider (the kit was loaded: %s)',
  async (isLoaded) => {
    let app = await launch();
    await app.analytics.setUserProperties({ email: 'mia@velmora.example' });
    const id = (await app.send(`before ${isLoaded}`))?.distinct_id;
    app = await launch();
    await app.analytics.setUserProperties({ email: 'mia@velmora.example' });
    if (isLoaded) expect((await app.send('same rider'))?.distinct_id).toBe(id);
    await app.analytics.reset();
    if (!isLoaded) app = await launch();
    const after = JSON.stringify(await app.send(`after ${isLoaded}`));
    expect(after).not.toContain(id);
    expect(after).not.toContain('mia@');
  },
);

test('if the kit can’t be loaded, nothing fails, and the next event tries again', async () => {
  const { send } = await launch();
  mockIsBroken = true;
  expect(await send('lost')).toBeUndefined();
  mockIsBroken = false;
  expect(await send('found')).toBeDefined();
});

test('without a key the kit is never loaded', async () => {
  const { send } = await launch();
  require('../buildValues').buildValues.ANALYTICS_KEY = '';
  await send('unheard');
  expect(mockKits).toEqual([]);
  expect(sandbox.world.record.list()).toEqual([]);
});
