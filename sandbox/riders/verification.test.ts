/*
 * Tests licence and document checks over HTTP as one unverified sample rider, on a clock that
 * moves only when a test advances it. Each test calls `start` first, which fills the shared
 * `sandbox` and `uma` that the helpers read when they are called.
 */
import { askAs } from '../server/ask.fixture.ts';
import { type Sandbox, startSandbox } from '../start.ts';
import { createFiles } from './files.ts';
import { UNVERIFIED_RIDER } from './sampleRiders.ts';

let sandbox: Sandbox;
let uma: number;
const ask = askAs(() => sandbox);

async function start(tenant: string) {
  sandbox = await startSandbox({ signingKey: 'key', tenant });
  // Were the clock running, the time that requests take would blur the step from 29,999 to 30,000
  // ms.
  sandbox.clock.stop();
  // `ask` counts riders by their place in the samples, so this is an index and not a rider id.
  uma = sandbox.world.sampleRiders.findIndex(({ email }) => email === UNVERIFIED_RIDER);
}
afterEach(() => sandbox.close());

const control = (method: string, path: string, body: object) =>
  fetch(`${sandbox.url}/sandbox${path}`, {
    method,
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
const states = async () => {
  const { body } = await ask(uma, 'GET', '/customers');
  return [body.licenseVerificationState, body.manualVerificationState];
};
const lacks = async () =>
  (await ask(uma, 'GET', '/rentals/requirements?vehicleCategoryId=13')).body.map(
    ({ rentalRequirement }: { rentalRequirement: string }) => rentalRequirement,
  );

test('a check finishes once, by its own call, and is decided 30 s later', async () => {
  await start('velmora');
  const { token } = (
    await ask(uma, 'POST', '/verification/init', { supportedTypes: ['VERIFF_SDK'] })
  ).body.data;
  // The state isn't the rider's to set: the patch leaves it as it was.
  await ask(uma, 'PATCH', '/customers', { licenseVerificationState: 'VERIFIED' });
  expect((await states())[0]).toBe('UNVERIFIED');

  // The call to finish names no decision, so without this preset the check would end as VERIFIED.
  await control('PATCH', '/verification', { nextDecision: 'RETRY' });
  await control('POST', '/verification/finish', { token });
  sandbox.clock.advance(29_999);
  expect((await states())[0]).toBe('PROCESSING');
  sandbox.clock.advance(1);
  expect((await states())[0]).toBe('RETRY');
  // Finishing removed the token from the open checks, so it is unknown now.
  expect((await control('POST', '/verification/finish', { token })).status).toBe(404);
  expect(await lacks()).toEqual(['LICENSE']);
});

test('documents are checked when all are in, and shown to their owner only', async () => {
  await start('nightline');
  const riderId = sandbox.world.sampleRiders[uma]?.id ?? 0;
  const handIn = async (name: string) => {
    const file = { riderId, name, type: 'image/png', bytes: Buffer.from('{}') };
    const { id } = sandbox.world.use(createFiles).add(file);
    await ask(uma, 'PATCH', '/customers', { fileIds: [id] });
    expect((await ask(uma, 'GET', `/files/${id}`)).status).toBe(200);
    expect((await ask(0, 'GET', `/files/${id}`)).status).toBe(404);
  };
  await handIn('ADDRESS');
  // This tenant asks for both kinds, so the address alone starts nothing.
  expect(await states()).toEqual(['UNVERIFIED', 'UNVERIFIED']);
  await handIn('LICENCE');
  expect(await states()).toEqual(['UNVERIFIED', 'PROCESSING']);
  sandbox.clock.advance(30_000);
  // The one decision on the documents settles the licence too, though no identity check was begun.
  expect(await states()).toEqual(['VERIFIED', 'VERIFIED']);
});

test('a tenant that checks nothing demands no licence', async () => {
  await start('summit');
  expect(await lacks()).toEqual([]);
});
