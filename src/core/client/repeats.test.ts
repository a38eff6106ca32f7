/*
 * Breaks the connection of writes on purpose and checks that the sandbox backend carries out each
 * order once, although it receives it twice. A replaced `fetch` plays the phone's part: it sends a
 * failed request again with the same arguments, and so with the same `Idempotency-Key`. The client
 * makes a new key for a call that brings none, which is why two separate purchases stay two.
 * Jonas's account lasts for the whole file, so charges are compared with a count taken just
 * before.
 */
import { startBackend } from '@/testing/backend';
import { categoryOf } from '../../../sandbox/city/catalogue';
import { createDamages } from '../../../sandbox/rentals/damages';
import { createRentals } from '../../../sandbox/rentals/rentals';
import type { Sandbox } from '../../../sandbox/start';
import {
  chargesOf,
  KICK_SCOOTER,
  plainVehicle,
  riderNamed,
} from '../../../sandbox/wallet/wallet.fixture';

let sandbox: Sandbox;
let network: typeof import('./network').network;
const jonas = () => riderNamed(sandbox.world, 'jonas');

beforeAll(async () => {
  sandbox = await startBackend();
  (require('@/shell/store') as typeof import('@/shell/store')).configureStore();
  ({ network } = require('./network'));
  // At its start the app removes tokens if no tenant is stored yet, so the rider signs in after that.
  await new Promise((resolve) => setTimeout(resolve));
  const { storeTokens } = require('./tokens') as typeof import('./tokens');
  await storeTokens(sandbox.world.sessions.issue(jonas()));
  // Browsers and phones repeat a request whose connection broke; Node.js doesn't.
  const send = globalThis.fetch;
  // `send` was taken before the spy, so the repeat goes straight to the real `fetch`, and a second
  // failure reaches the client.
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation((...request) => send(...request).catch(() => send(...request)));
});
afterAll(() => sandbox.close());

const buy = () => network.post('/packages/buy', { branchId: 2, packageCode: 'CREDIT_12' });
const charges = () => chargesOf(sandbox.world, jonas()).length;

test.each([
  ['after it worked', { afterEffect: true }],
  ['before it arrived', {}],
])('a purchase whose connection breaks %s is made once', async (_, moment) => {
  const before = charges();
  sandbox.world.record.clear();
  sandbox.world.answers.arrange({ path: '/packages/buy', drop: true, ...moment });
  await buy();
  // Two entries prove that the connection did break; without a repeat the count of charges would
  // show nothing.
  expect(sandbox.world.record.list({ path: '/packages/buy' })).toHaveLength(2);
  expect(charges()).toBe(before + 1);
});

test('the same order given twice is two purchases', async () => {
  const before = charges();
  await Promise.all([buy(), buy()]);
  expect(charges()).toBe(before + 2);
});

test('minutes, a damage report and a cancellation are each done once, and get the first answer', async () => {
  const { world } = sandbox;
  const broken = <Answer>(path: string, write: (path: string) => Promise<Answer>, query = '') => {
    world.answers.arrange({ path, drop: true, afterEffect: true });
    return write(path + query);
  };
  const rentals = world.use(createRentals);
  const vehicleId = plainVehicle(world, KICK_SCOOTER).id;
  const { id, endTime } = rentals.create(jonas(), { vehicleId, startRentalState: 'RESERVATION' });

  await broken(`/rentals/${id}/buy-reservation`, network.post, '?minutes=15');
  const [held] = rentals.of(jonas(), ['RESERVATION']);
  // 15 minutes are 900,000 ms; a repeat treated as a new order would make it 1,800,000. A missing
  // time gives NaN and fails as well.
  expect(Date.parse(held?.endTime ?? '') - Date.parse(endTime ?? '')).toBe(15 * 60_000);

  const part = categoryOf(KICK_SCOOTER)?.sharedProperties?.parts?.[0]?.code;
  await broken(`/vehicles/${vehicleId}/damages`, (path) =>
    network.post(path, { part, description: 'Bent' }),
  );
  expect(world.use(createDamages).reports()).toHaveLength(1);

  // The first answer is lost with the connection, so the `id` can only come from the answer to the
  // repeat.
  expect(await broken(`/rentals/${id}`, network.delete)).toMatchObject({ data: { id } });
});
