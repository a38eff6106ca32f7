/*
 * Runs the identity check and the document upload against the sandbox and compares two things: the
 * requests it recorded and the state of the store. Time is moved on with `pass`, so each wait must
 * be long enough for the answers expected in it. Answers arranged for a path are used up in order,
 * which lets one test mix failures with normal replies.
 */
import { getAppSettingsByKeySuccess } from '@/core/store/actions';
import * as map from '@/map/store/actions';
import { begin, rider, sandbox, setUpRide, store } from '@/rental/store/ride.fixture';
import { editCustomerWithoutRedirection, getCustomerSuccess } from '@/signin/store/actions';
import { dismissAlerts, pass } from '@/testing/app';
import * as profile from './actions';

setUpRide();

const switchVeriff = (veriff: boolean) =>
  store.dispatch(getAppSettingsByKeySuccess([{ key: 'navigation', value: { veriff } }]));
/**
 * The requests that the sandbox has recorded for a path.
 */
const list = (path: string) => sandbox.world.record.list({ path });

const upload = (photoName = 'LICENCE') =>
  store.dispatch(
    profile.uploadFile({ photoName, type: 'image/jpeg', uri: 'data:image/jpeg;base64,/9j/' }),
  );

test('the backend is asked how to check the identity only if the tenant has switched that on', async () => {
  await begin();
  switchVeriff(false);
  store.dispatch(profile.initVerification());
  await pass(2000);
  expect(list('/verification/init')).toHaveLength(0);
  // Without the switch, the saga reports success with null and sends nothing. The progress must
  // end all the same, or the page would wait forever.
  expect(store.getState().verification.verificationMethod.inProgress).toBe(false);

  switchVeriff(true);
  const response = { type: 'ONFIDO_WEB', data: { url: 'https://check.example' } };
  sandbox.world.answers.arrange({ path: '/verification/init', status: 200, body: response });
  store.dispatch(profile.initVerification());
  await pass(2000);
  expect(list('/verification/init')[0]?.body).toEqual({
    supportedTypes: ['VERIFF_SDK', 'ONFIDO_WEB'],
    data: {},
  });
  expect(store.getState().verification.verificationMethod.response).toEqual(response);
});

test('a document is added to the account only after its upload has worked', async () => {
  await begin();
  // The status is 200, but the body has only an error. This must count as a failed upload, so no
  // edit of the account may follow.
  sandbox.world.answers.arrange({ path: '/files/', status: 200, body: { error: 'full' } });
  upload();
  await pass(2000);
  expect(list('/customers')).toHaveLength(0);
  upload();
  await pass(2000);
  const { file, inProgress } = store.getState().verification.uploadFile;
  expect(inProgress).toBe(false);
  // The account gets the id that the second upload returned, in a separate request.
  expect(list('/customers')[0]?.body).toEqual({ fileIds: [file.id] });

  // The page opens again. The next document is uploaded, but adding it to the account fails: it doesn't count as sent,
  // although another edit is saved meanwhile.
  store.dispatch(profile.initVerification());
  // The city's edit takes this answer and is still waiting for it when the document is uploaded.
  const patch = { method: 'PATCH', path: '/customers', delay: 3000 };
  sandbox.world.answers.arrange(patch);
  store.dispatch(editCustomerWithoutRedirection({ city: 'Lindmere' }));
  // Lets the first edit go out before the next answer is arranged, so that the 500 falls to the
  // document's edit.
  await pass(1000);
  sandbox.world.answers.arrange({ ...patch, status: 500, body: '' });
  upload('ADDRESS');
  // Covers both delays of 3 seconds, even one after the other, and the upload.
  await pass(9000);
  const { documents } = store.getState().verification;
  expect([documents.underWay, documents.sent]).toEqual([undefined, ['LICENCE']]);

  // After the check has begun, being asked again means that all documents are needed again.
  for (const manualVerificationState of ['PROCESSING', 'UNVERIFIED'] as const) {
    // The records go straight to the reducer: `PROCESSING` sets `areAllIn`, and `UNVERIFIED` then
    // finds it set and empties `sent`.
    store.dispatch(getCustomerSuccess({ ...rider.customer, manualVerificationState }));
  }
  expect(store.getState().verification.documents.sent).toEqual([]);
});

test('documents that were just sent are not asked for again', async () => {
  await begin();
  const navigation = { verification: true, veriff: false, manualVerification: true };
  sandbox.world.settings.set('navigation', navigation);
  store.dispatch(getAppSettingsByKeySuccess([{ key: 'navigation', value: navigation }]));
  rider.customer.manualVerificationState = 'UNVERIFIED';
  for (const photoName of ['ADDRESS', 'LICENCE']) {
    upload(photoName);
    await pass(3000);
  }
  const { documents } = store.getState().verification;
  // `areAllIn` comes only from a record in `PROCESSING`, so the check has begun after the second
  // document, and both names must have survived that change.
  expect([documents.areAllIn, documents.sent]).toEqual([true, ['ADDRESS', 'LICENCE']]);
  dismissAlerts();
});

test('while a licence is being checked, the record is reloaded each minute', async () => {
  const { customer } = rider;
  await begin();
  switchVeriff(true);
  // Changes only the sandbox's rider; the store learns of it through a reload.
  customer.licenseVerificationState = 'PROCESSING';
  store.dispatch(map.checkVeriff());
  await pass(2000);
  customer.licenseVerificationState = 'VERIFIED';
  // One full pause of the poll, after which a round has loaded the new state.
  await pass(60_000);
  const asked = list('/customers').length;
  expect(store.getState().auth.getCustomer.customer.licenseVerificationState).toBe('VERIFIED');
  // Long enough for two more rounds. As the licence is now verified, neither may send a request,
  // so the count stays the same.
  await pass(130_000);
  expect(list('/customers')).toHaveLength(asked);
});
