/*
 * Checks that the app and the sandbox backend agree about the rider's radar when requests go
 * wrong. For setting, changing and cancelling, testFaults gets a preparation, the request
 * concerned, the action that sends it and a test of whether it took effect on the backend.
 */
import type { RootState } from '@/core/store/state';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { untilState } from '@/testing/backend';
import { testFaults } from '@/testing/faults';
import { createRadars } from '../../../sandbox/map/radars';
import { KICK_SCOOTER, plainVehicle } from '../../../sandbox/wallet/wallet.fixture';
import * as map from '../store/actions';

const app = setUpApp();
const radars = () => app.world.use(createRadars);
const truth = () => radars().of(app.rider);
const startTime = new Date().toISOString();
const position = { type: 'Point' as const, coordinates: [16.37, 48.2] as [number, number] };

/**
 * With no radar on either side both ids and radii are undefined, which counts as agreement.
 */
function agrees({ map: slice }: RootState) {
  const [shown] = slice.getActiveRadar.radar;
  return shown?.id === truth()?.id && shown?.radius === truth()?.radius;
}

/**
 * Closes what an earlier case left behind, then waits until the store has caught up with the
 * backend. The radius 1000 differs from the 350 sent later, which makes a change visible.
 */
async function begin(hasRadar: boolean) {
  radars().close(app.rider);
  if (hasRadar) radars().open(app.rider, { startTime, radius: 1000 }, position);
  app.store.dispatch(map.getActiveRadar());
  await untilState(app.store, agrees);
  return truth()?.id ?? 0;
}

test('when the app deletes a radar by itself, the rider is not told of a failure', async () => {
  await begin(true);
  const body = { errorCode: 'V1', userMessage: 'No such radar.' };
  app.world.answers.arrange({ path: '/radars/*', method: 'DELETE', status: 404, body });
  const vehicleId = plainVehicle(app.world, KICK_SCOOTER).id;
  // The reservation is what makes the app delete the radar.
  app.store.dispatch(map.createReservation({ vehicleId, startRentalState: 'RESERVATION' }));
  await pass(10_000);
  // Shows that the deletion was tried, and not repeated; without it the lack of alerts would prove
  // nothing.
  expect(app.world.record.list({ method: 'DELETE' })).toHaveLength(1);
  expect(dismissAlerts()).toEqual([]);
});

testFaults<number>(app, {
  set: {
    before: () => begin(false),
    request: { path: '/radars', method: 'POST' },
    press: () => map.postRadarData({ startTime, radius: 350, position }),
    count: () => Boolean(truth()),
    mayComeLate: true,
    agrees,
  },
  change: {
    before: () => begin(true),
    request: { path: '/radars/*', method: 'PATCH' },
    press: (id) => map.patchRadarData({ id, startTime, radius: 350 }),
    count: () => truth()?.radius === 350,
    agrees,
  },
  cancel: {
    before: () => begin(true),
    request: { path: '/radars/*', method: 'DELETE' },
    press: (id) => map.deleteRadar({ id }),
    count: () => !truth(),
    agrees,
  },
});
