/*
 * Tests uploads, reports and the loading of damages through the real store against a test backend
 * whose answers can fail or be delayed. The helpers replay a visit as the screens do, by clearing,
 * loading and waiting. The cases then compare what the store believes with what the backend has
 * received.
 */
import type { DamageReportRequest } from '@/core/records/vehicle';
import type { UploadRequest } from '@/platform/upload/types';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { testFaults } from '@/testing/faults';
import { createDamages } from '../../../../sandbox/rentals/damages';
import * as damage from './actions';

// There is no file behind these addresses.
jest.mock('@/platform/upload', () => ({
  // Sends a small multipart body through fetch, so that arranged faults and delays reach uploads
  // like other requests.
  uploadFile: async ({ url, headers, field, file, signal }: UploadRequest) => {
    const body = `--x\r\nContent-Disposition: form-data; name="${field}"; filename="${file.name}"\r\nContent-Type: ${file.type}\r\n\r\na picture\r\n--x--\r\n`;
    // The content type comes after the spread, so it replaces one among the given headers. Its
    // boundary x has to match the --x lines of the body.
    const own = { ...headers, 'Content-Type': 'multipart/form-data; boundary=x' };
    const answer = await fetch(url, { method: 'POST', headers: own, body, signal });
    return { status: answer.status, data: await answer.text() };
  },
}));

const app = setUpApp();
const vehicleId = 1001;
/**
 * A function, because each change makes a new state and a constant would keep the old one.
 */
const slice = () => app.store.getState().damage;
const reports = () => app.world.use(createDamages).reports();
const photo = { photoName: 'damage.jpg', type: 'image/jpg', uri: 'blob:1' };
const report: DamageReportRequest = {
  vehicleId,
  part: 'SEAT',
  currentRentalId: '',
  description: 'Torn',
  branchId: 2,
  vehiclePosition: undefined,
  files: [],
  savedImages: [],
};

/**
 * Dispatches the clearing actions that the two damage screens send when they close.
 */
function leave() {
  for (const action of [damage.resetImagesAndFiles, damage.clearDamages, damage.clearSavedParts]) {
    app.store.dispatch(action());
  }
}

/**
 * Clearing has to come first. After getDamages it would set the vehicle back to null, and
 * addSavedPart would then ignore the reports of this visit.
 */
async function visit(id = vehicleId) {
  leave();
  app.store.dispatch(damage.getDamages({ vehicleId: id }));
  await pass(2000);
}

testFaults<unknown>(app, {
  upload: {
    before: () => visit(),
    request: { path: '/files/', method: 'POST' },
    limit: 60_000,
    // Adds the address itself, as the camera screen does, but hands the upload action back for the
    // fault test to use.
    press() {
      app.store.dispatch(damage.setImagesUri(photo.uri));
      return damage.takePhotoDamage(photo);
    },
    count: () => slice().takePhotoDamage.file.length,
    // Every photo that the rider sees goes with the report.
    agrees: () => slice().imagesUri.length === slice().takePhotoDamage.file.length,
  },
  // From the second fault on the part has earlier reports, which must not pass for this one.
  report: {
    // The count before the press is handed on to `agrees`.
    async before() {
      await visit();
      return reports().length;
    },
    request: { path: '/vehicles/*/damages', method: 'POST' },
    press: () => damage.reportDamage(report),
    count: () => reports().length,
    mayComeLate: true,
    // `>` binds more tightly than `===`, so two booleans are compared. With 1 report before and 2
    // now, SEAT must be saved; with 1 before and still 1 now, it must not be.
    agrees: (_, before) => Boolean(slice().savedParts.SEAT) === reports().length > Number(before),
    thanks: /verified by our staff/,
  },
});

test.each([
  ['one of this visit', () => app.store.dispatch(damage.reportDamage(report))],
  [
    'one that the visit could not load',
    () => {
      // The earlier report goes straight into the backend, and the next load then fails. So the
      // backend has a report of this part of which the store knows nothing.
      app.world.use(createDamages).report(app.rider, vehicleId, report);
      app.world.answers.arrange({ path: '/vehicles/*/damages', status: 500, body: '' });
      return visit();
    },
  ],
])('a report that was lost is not confused with %s', async (other, reportEarlier) => {
  await visit();
  await reportEarlier();
  await pass(2000);
  dismissAlerts();
  app.world.answers.arrange({ method: 'POST', path: '/vehicles/*/damages', status: 500, body: '' });
  const description = `Lost, beside ${other}`;
  app.store.dispatch(damage.reportDamage({ ...report, description }));
  await pass(10_000);
  // The earlier report may have left a saved part of its own, so the description is checked and
  // not whether an entry exists.
  expect(slice().savedParts.SEAT?.description).not.toBe(description);
  expect(dismissAlerts()).toEqual([expect.not.stringMatching(/verified/)]);
});

test('an answer that arrives after the rider has left changes no other vehicle and no other part', async () => {
  await visit();
  for (const path of ['/files/', '/vehicles/*/damages']) {
    app.world.answers.arrange({ method: 'POST', path, delay: 5000 });
  }
  app.store.dispatch(damage.takePhotoDamage(photo));
  app.store.dispatch(damage.reportDamage(report));
  // The visit takes 2000 of the 5000 that the answers need, so they arrive while vehicle 1002 is
  // open. The report is still confirmed to the rider, but it is not saved for that vehicle.
  await visit(1002);
  await pass(6000);
  expect(dismissAlerts()).toEqual([expect.stringMatching(/verified/)]);
  expect([slice().savedParts, slice().takePhotoDamage.file]).toEqual([{}, []]);

  // Again 2000 of 5000 have passed when the rider leaves, so the damages arrive after the list was
  // cleared and must not fill it again.
  app.world.answers.arrange({ path: '/vehicles/*/damages', delay: 5000 });
  await visit(1005);
  leave();
  await pass(6000);
  expect(slice().getDamages).toMatchObject({ damages: [], inProgress: false });
});
