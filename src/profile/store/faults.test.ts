/*
 * Describes four writes of the rider's profile as data and hands them to `testFaults`. For each
 * one, `before` prepares a starting value, `press` makes the action, `count` reads what the
 * sandbox's rider has, and `agrees` compares the app's state with it.
 */
import { requestDeletion, setDeleteAccountDialog } from '@/map/store/actions';
import { editCustomerWithoutRedirection } from '@/signin/store/actions';
import { selectCustomer } from '@/signin/store/selectors';
import { setUpApp } from '@/testing/app';
import { type Step, testFaults } from '@/testing/faults';
import { initVerification, uploadFile } from './actions';
import { selectSentDocuments } from './selectors';

const app = setUpApp();

/**
 * Gives each run its own street, so that a street saved by an earlier run can't pass for the new
 * one.
 */
let lastNumber = 0;

/**
 * One upload makes two requests, to `/files/` and then to `/customers`. Both cases share these
 * steps and differ in the request they name.
 */
const document = (request: Step['request'], limit?: number): Step<number> => ({
  before() {
    app.store.dispatch(initVerification());
    return app.rider.fileIds.length;
  },
  request,
  limit,
  press: () =>
    uploadFile({ photoName: 'ADDRESS', type: 'image/jpeg', uri: 'data:image/jpeg;base64,/9j/' }),
  count: () => app.rider.fileIds.length,
  // `>` binds tighter than `===`: the name must be listed as sent exactly when the account has
  // more files than before.
  agrees: (state, before) =>
    selectSentDocuments(state).includes('ADDRESS') === app.rider.fileIds.length > before,
  mayRepeat: true,
  thanks: /edited your profile/,
});

testFaults<number>(app, {
  'save a field': {
    before: () => ++lastNumber,
    request: { path: '/customers', method: 'PATCH' },
    // The trailing space is sent on purpose, while `count` expects the street without it.
    press: (number) => editCustomerWithoutRedirection({ street: `Wren Street ${number} ` }),
    count: (number) => app.rider.customer.street === `Wren Street ${number}`,
    agrees: (state) => selectCustomer(state).street === app.rider.customer.street,
  },
  'upload a document': document({ path: '/files/', method: 'POST' }, 60_000),
  'attach a document': document({ path: '/customers', method: 'PATCH' }),
  'ask for deletion': {
    before() {
      // Both sides are reset, since `agrees` compares the dialog's flag with the sandbox's request
      // time.
      app.rider.deletionRequestedAt = undefined;
      app.store.dispatch(setDeleteAccountDialog(false));
      return 0;
    },
    request: { path: '/customers/request-deletion' },
    press: () => requestDeletion(),
    count: () => Boolean(app.rider.deletionRequestedAt),
    agrees: ({ map }) => map.deleteAccountDialog === Boolean(app.rider.deletionRequestedAt),
    mayRepeat: true,
  },
});
