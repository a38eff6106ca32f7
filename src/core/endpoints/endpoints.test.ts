/*
 * Checks how values get into addresses and what the endpoint functions hand to `network`. The
 * first two tables exercise the escaping before and after the `?`, and the last one calls endpoint
 * functions and compares the recorded request with the expected arguments. The tables share one
 * mocked `network` and run from top to bottom.
 */
import { network } from '../client/network';
import { joinBusinessApi } from './business';
import { forgotUserPasswordApi, getTermsAndConditionsByVehicleCode } from './customer';
import { path } from './path';
import { addApplePayApi, getPaypalApi, getStripeSetup } from './payments';
import { rentalOperationApi } from './rentals';
import { getOCPIStationsApi } from './stations';
import { redeemVoucher } from './wallet';

// Jest lifts this call above the imports, so the endpoint modules get the mock too. A row for an
// endpoint that uses a verb other than `get` or `post` needs that verb added here.
jest.mock('../client/network', () => ({ network: { get: jest.fn(), post: jest.fn() } }));

// In `a%2Fb`, the `%2F` becomes `%252F` as a step but stays as a query value. `%zz` is no hex
// sequence, so its percent sign is escaped in both.
test.each([
  ['AB 12', 'AB%2012', 'AB%2012'],
  ['a/b', 'a%2Fb', 'a%2Fb'],
  ['a?b&c=d#e', 'a%3Fb%26c%3Dd%23e', 'a%3Fb%26c%3Dd%23e'],
  ['anna%40b.example', 'anna%40b.example', 'anna%40b.example'],
  ['100%', '100%25', '100%25'],
  ['%zz', '%25zz', '%25zz'],
  ['a%2Fb', 'a%252Fb', 'a%2Fb'],
  ['a%5cb', 'a%255cb', 'a%5cb'],
  ['Ä…', '%C3%84%E2%80%A6', '%C3%84%E2%80%A6'],
  ['...', '...', '...'],
])('%s as a step and as a query value', (value, step, query) => {
  expect(path`/groups/${value}/join`).toBe(`/groups/${step}/join`);
  expect(path`/vouchers?code=${value}&active`).toBe(`/vouchers?code=${query}&active`);
});

// Expects that no earlier test has called `network.post`, so these cases stand before the table
// that posts.
test.each(['.', '..', '%2e', '.%2E'])('%s never climbs up the path', async (code) => {
  await expect(joinBusinessApi({ code })).rejects.toThrow();
  expect(network.post).not.toHaveBeenCalled();
  expect(path`/vouchers?code=${code}`).toBe(`/vouchers?code=${code}`);
});

const signed = { timestamp: 5, signature: 'ab' };
test.each([
  [
    'a ride operation keeps id and state out of the body',
    () => rentalOperationApi({ rentalId: 7, state: 'START', vehicleCode: '4711' }),
    'post',
    ['/rentals/7/operation', { operationType: 'START', vehicleCode: '4711' }],
  ],
  [
    'a typed e-mail stays one step',
    () => forgotUserPasswordApi({ data: { email: 'a/b@c.example' }, ...signed }),
    'post',
    ['/customers/reset/a%2Fb%40c.example?timestamp=5&signature=ab'],
  ],
  [
    'a scanned code stays one value',
    () => getTermsAndConditionsByVehicleCode({ vehicleCode: '1&branchId=2' }),
    'get',
    ['/termsandconditions?vehicleCode=1%26branchId%3D2'],
  ],
  [
    'a typed voucher too',
    () => redeemVoucher({ promotionBranchId: 2, voucherCode: 'SUMMER 10%' }, 'key'),
    'post',
    ['/vouchers/redeem?branch=2&code=SUMMER%2010%25', undefined, 'key'],
  ],
  [
    "a caller's value takes the default's place",
    () => getOCPIStationsApi({ lat: 1, lng: 2, rad: 1000 }),
    'get',
    ['/smart-stations/stations', { stationType: 'OCPI', rad: 1000, size: 200, lat: 1, lng: 2 }],
  ],
  ['a rider pays alone', () => getStripeSetup(), 'get', ['/payment/cc']],
  ['or for a group', () => getStripeSetup(3), 'get', ['/payment/cc?userGroupId=3']],
  ['PayPal alone', () => getPaypalApi(), 'post', ['/payment/paypal']],
  [
    'Apple Pay for a group',
    () => addApplePayApi({ token: 't', userGroupId: 3 }),
    'post',
    ['/payment/applepay?userGroupId=3', { token: 't', userGroupId: 3 }],
  ],
] as const)('%s', async (_, call, verb, request) => {
  // Comparing JSON also checks the order of keys and the number of arguments, since an extra
  // `undefined` shows up as `null`. In the OCPI row, 1000 replaces 5000 but `rad` keeps its place
  // before `size`.
  await call();
  const sent = jest.mocked(network[verb]).mock.lastCall;
  expect(JSON.stringify(sent)).toBe(JSON.stringify(request));
});
