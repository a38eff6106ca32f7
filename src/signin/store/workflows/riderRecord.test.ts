/*
 * Checks how the rider's record in the store follows the backend through loads, edits, late
 * answers and incomplete ones, and where the rider is led afterwards. The tests change the
 * simulated backend's record or arrange its next answer, dispatch actions, let time pass and then
 * compare the store, the requests or the calls to `navigate`. Navigation is replaced by spies
 * where a test needs the rider on a certain screen.
 */
import { NavigationService, navigationRef } from '@/core/navigation';
import { analytics } from '@/platform/analytics';
import { reporter } from '@/platform/reporter';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import {
  editCustomer,
  editCustomerSuccess,
  editCustomerWithoutRedirection,
  getCustomer,
  getCustomerSuccess,
  leadOn,
  logoutUser,
  redirection,
} from '../actions';
import { selectCustomer } from '../selectors';

const app = setUpApp();

test('an empty answer to an edit leaves the rider’s record as it is', async () => {
  app.world.answers.arrange({ method: 'PATCH', path: '/customers', status: 200, body: '' });
  app.store.dispatch(editCustomerWithoutRedirection({ city: 'Lindmere' }));
  await pass(3000);
  expect(selectCustomer(app.store.getState()).email).toBe(app.rider.customer.email);
  dismissAlerts();
});

test('a plain load, as after a return to the app, does not cancel a forced reload', async () => {
  // Changed in the backend alone, so the store can learn of it only through a request.
  app.rider.customer.city = 'Eastwick';
  app.store.dispatch(getCustomer({ forceReload: true }));
  app.store.dispatch(getCustomer());
  await pass(3000);
  expect(selectCustomer(app.store.getState()).city).toBe('Eastwick');

  // The record is current by now, so a plain load must manage without a request.
  app.world.record.clear();
  app.store.dispatch(getCustomer());
  await pass(3000);
  expect(app.world.record.list({ path: '/customers' })).toEqual([]);
});

test('a late answer from before an edit does not undo it', async () => {
  // The old city is in an answer that arrives after 8 seconds. The edit starts at 1 second, and
  // the store is watched from 3 to 13 seconds, so the late answer falls into that time.
  const late = { method: 'GET', delay: 8000, afterEffect: true };
  app.world.answers.arrange({ path: '/customers', ...late });
  app.store.dispatch(getCustomer({ forceReload: true }));
  await pass(1000);
  app.store.dispatch(editCustomerWithoutRedirection({ city: 'Northgate' }));
  const seen = new Set<unknown>();
  await pass(2000);
  // Subscribed once the edit has had time to finish, or the old city would rightly be seen. The
  // set also shows that the store changed at all: without a change it would be empty.
  const stop = app.store.subscribe(() => seen.add(selectCustomer(app.store.getState()).city));
  await pass(10_000);
  stop();
  expect([...seen]).toEqual(['Northgate']);
});

test('two edits at the same time keep each other’s changes, even if the first is answered late', async () => {
  Object.assign(app.rider.customer.customProperties, { insurance: true, helmetSize: 'L' });
  app.store.dispatch(getCustomerSuccess(app.rider.customer));
  const late = { method: 'PATCH', delay: 5000, afterEffect: true };
  app.world.answers.arrange({ path: '/customers', ...late });
  // From insurance on and size L, edits that each sent all properties as first known would send on
  // with M, and off with L. Whichever came last would undo the other; both sides must end with off
  // and M.
  const { insurance, helmetSize } = { insurance: false, helmetSize: 'M' };
  app.store.dispatch(editCustomerWithoutRedirection({ customProperties: { helmetSize } }));
  app.store.dispatch(editCustomerWithoutRedirection({ customProperties: { insurance } }));
  await pass(10_000);
  const changed = { customProperties: { insurance, helmetSize } };
  expect(app.rider.customer).toMatchObject(changed);
  expect(selectCustomer(app.store.getState())).toMatchObject(changed);
});

test('saving a helmet size keeps the damage protection on, even if the app has not loaded it yet', async () => {
  app.rider.customer.customProperties.insurance = true;
  // Adds nothing to the store, which therefore doesn't know that the backend has the protection
  // switched on.
  app.store.dispatch(getCustomerSuccess({}));
  app.world.record.clear();
  const save = async () => {
    app.store.dispatch(editCustomerWithoutRedirection({ customProperties: { helmetSize: 'L' } }));
    await pass(3000);
    // Lists every edit sent since the record was cleared, so the single one expected at the end
    // also proves that the first press sent none.
    return app.world.record.list({ method: 'PATCH' }).map(({ body }) => body);
  };
  // Without the current properties an edit could switch the protection off, so the first press
  // must send nothing and tell the rider with one alert.
  app.world.answers.arrange({ path: '/customers', method: 'GET', status: 503 });
  expect(await save()).toEqual([]);
  expect(dismissAlerts()).toHaveLength(1);
  const customProperties = expect.objectContaining({ insurance: true, helmetSize: 'L' });
  expect(await save()).toEqual([{ customProperties }]);
});

test('fields that a loaded record lacks keep their values, and balances are never taken from it', () => {
  const { dispatch, getState } = app.store;
  const [balance] = selectCustomer(getState()).balances;
  dispatch(getCustomerSuccess({ lastName: 'Brandt' }));
  // The empty balances must not count, as these come from a request of their own. The last name
  // from the load before stays.
  dispatch(getCustomerSuccess({ firstName: 'Nora', balances: [] }));
  const held = { firstName: 'Nora', lastName: 'Brandt', balances: [balance] };
  expect(selectCustomer(getState())).toMatchObject(held);
});

test('the answer to an edit is the whole record: newsletters that it lacks are off', () => {
  const { dispatch, getState } = app.store;
  dispatch(getCustomerSuccess({ newsletterOptions: { news: true } }));
  const { balances, newsletterOptions, ...record } = selectCustomer(getState());
  expect(newsletterOptions).toEqual({ news: true });
  // Unlike a load, an edit's answer clears what it lacks. The balances are the exception and stay,
  // although the answer has an empty list.
  dispatch(editCustomerSuccess({ ...record, balances: [] }));
  expect(selectCustomer(getState())).toEqual({ ...record, balances });
});

test('null for a text becomes an empty text, and a number becomes a text', async () => {
  const { street, birthdate, ...rest } = app.rider.customer;
  // The rest of the app may rely on texts: null arrives as '' and the number 1010 as '1010'.
  const body = { ...rest, street: null, birthdate: null, postcode: 1010 };
  app.world.answers.arrange({ path: '/customers', status: 200, body });
  app.store.dispatch(getCustomer({ forceReload: true }));
  await pass(3000);
  const customer = selectCustomer(app.store.getState());
  expect(customer).toMatchObject({ street: '', birthdate: '', postcode: '1010' });
});

test.each([
  ['Birthday', [['Map']]],
  ['DrivingLicense', [['Map']]],
  ['TakePhoto', []],
  ['Map', []],
] as const)(
  'a rider who is on %s when their edit is answered is led to %j',
  async (name, opened) => {
    const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
    const spies = [
      navigate,
      jest.spyOn(navigationRef, 'isReady').mockReturnValue(true),
      jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: name, name } as never),
    ];
    // The screen's name serves as the city, so each row sends a different edit and can tell that
    // its own has arrived.
    app.store.dispatch(editCustomer({ city: name }));
    await pass(4000);
    // Taken before the spies are restored, because restoring them discards the recorded calls.
    const { calls } = navigate.mock;
    for (const spy of spies) spy.mockRestore();
    dismissAlerts();
    expect([selectCustomer(app.store.getState()).city, calls]).toEqual([name, opened]);
  },
);

test.each([
  ['Map', 'Map', [['Map']]],
  ['Map', 'AddCreditCard', []],
  // The rider pressed in the menu, which opens over any screen.
  ['FAQ', 'FAQ', [['Map']]],
  // The rider had passed this gate, but a press checks every gate again.
  [
    'Map',
    'Map',
    [['SignUpAllPayment', undefined]],
    { paymentState: 'NONE', signupFeeSettled: false },
  ],
] as const)(
  'a rider who asks for the next step on %s, and is on %s when the answer comes, is led to %j',
  async (...given) => {
    // An expected call lists its arguments exactly: a gate passes its params on even when
    // undefined, while the map is opened with the route alone.
    const [from, to, opened, changes] = given;
    // Rows without changes pass undefined, which `Object.assign` ignores.
    Object.assign(app.rider.customer, changes);
    let name: string = from;
    const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
    const spies = [
      navigate,
      jest.spyOn(navigationRef, 'isReady').mockReturnValue(true),
      jest
        .spyOn(navigationRef, 'getCurrentRoute')
        .mockImplementation(() => ({ key: name, name }) as never),
    ];
    // The rider moves at 1 second and the answer comes at 3, so what counts is the screen they are
    // on by then, not where they pressed.
    app.world.answers.arrange({ path: '/customers', method: 'GET', delay: 3000 });
    app.store.dispatch(redirection());
    await pass(1000);
    name = to;
    await pass(6000);
    const { calls } = navigate.mock;
    for (const spy of spies) spy.mockRestore();
    expect(calls).toEqual(opened);
  },
);

test('a rider who asks for the next step gets it, even if a workflow leads on elsewhere', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  const spies = [
    navigate,
    jest.spyOn(navigationRef, 'isReady').mockReturnValue(true),
    jest
      .spyOn(navigationRef, 'getCurrentRoute')
      .mockReturnValue({ key: 'Map', name: 'Map' } as never),
  ];
  // Lets the redirection after the sign-in finish first.
  await pass(3000);
  navigate.mockClear();
  // The missing first name gives the redirection a gate to open.
  app.rider.customer.firstName = '';
  app.store.dispatch(getCustomer({ forceReload: true }));
  app.store.dispatch(redirection());
  const onDone = jest.fn();
  // The rider is on the map and not on the screen named here, so this leads nowhere and answers
  // false. It must not displace the redirection that the rider asked for.
  app.store.dispatch(leadOn({ onlyFrom: ['AddCreditCard'], onDone }));
  await pass(3000);
  const { calls } = navigate.mock;
  for (const spy of spies) spy.mockRestore();
  expect([calls, onDone.mock.calls]).toEqual([[['FirstAndLastName', undefined]], [[false]]]);
});

test('after signing out, neither error reports nor analytics name the rider', async () => {
  const tags: Record<string, unknown> = {};
  jest.spyOn(reporter, 'setTag').mockImplementation((name, value) => {
    tags[name] = value;
  });
  const reset = jest.spyOn(analytics, 'reset');
  // A plain load is enough: the rider is reported even when the record held is used.
  app.store.dispatch(getCustomer());
  await pass(2000);
  // Without this check the test would also pass if no tag had ever been set.
  expect(tags.userEmail).toBe(app.rider.customer.email);

  app.store.dispatch(logoutUser());
  await pass(2000);
  // A tag may remain after signing out, but without a value.
  expect(Object.values(tags).filter(Boolean)).toEqual([]);
  expect(reset).toHaveBeenCalledTimes(1);
});
