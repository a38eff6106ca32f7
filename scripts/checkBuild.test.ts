/*
 * Runs the build check on a made-up operator whose values all pass, so that every fault found
 * comes from the one change a test lays over them. A helper merges that change in, writes the
 * operator's files into a temporary folder that all tests share, and returns the sentences of the
 * check. The last group feeds in the sample operator's pictures and texts one at a time, to prove
 * that each is still recognised.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sample from '../operator/operator.json';
import sampleTexts from '../operator/texts.json';
import { faultsOfBuild } from './checkBuild';

const folder = mkdtempSync(join(tmpdir(), 'operator-'));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * Leaves out every value that may stay empty. The staging addresses may be absent only because
 * production is "true" and the tenant switcher "false".
 */
const environment = {
  EXPO_PUBLIC_TENANT: '0f8fad5b-d9cb-469f-a165-70867728950e',
  EXPO_PUBLIC_PRODUCTION: 'true',
  EXPO_PUBLIC_REQUEST_SIGNING_KEY: 'a1'.repeat(20),
  EXPO_PUBLIC_TENANT_SWITCHER_ENABLED: 'false',
  EXPO_PUBLIC_TENANT_DIRECTORY_URL: 'https://directory.example',
  EXPO_PUBLIC_AUTH_SERVICE_URL: 'https://api.example/auth',
  EXPO_PUBLIC_CORE_SERVICE_DOMAIN: 'core.example',
  EXPO_PUBLIC_ROUTE_SERVICE_URL: 'https://routes.example',
  EXPO_PUBLIC_PLACE_SEARCH_URL: 'https://places.example',
  EXPO_PUBLIC_MAPS_SERVICE_URL: 'https://maps.example',
  EXPO_PUBLIC_AWS_PUBLIC_ASSETS_BASE_URL: 'https://pictures.example/app/',
  EXPO_PUBLIC_MAPBOX_PUBLIC_ACCESS_TOKEN: 'pk.abc',
};
/**
 * The hyphen in the iOS id is deliberate: the form for Android's package allows none.
 */
const operator = {
  name: 'Pedalo',
  version: '2.0.1',
  scheme: 'pedalo',
  androidPackage: 'com.pedalo.rider',
  iosBundleIdentifier: 'com.my-pedalo.rider',
  iconBackground: '#102030',
  splashBackground: '#102030',
  website: 'https://pedalo.example',
  supportEmail: 'help@pedalo.example',
  country: 'Japan',
  countryCode: 'jp',
  mapCentre: { latitude: 35.68, longitude: 139.77 },
};
const page = 'https://pedalo.example/page';
const texts = { 'Terms.link': page, 'Privacy.link': page, 'FAQ.link': page, 'Feedback.link': page };

/**
 * Every call writes all three files anew, so no change leaks into the next test. The merge is
 * shallow: a changed mapCentre replaces the whole object, and a field set to undefined vanishes
 * from the JSON.
 */
function faultsWith(change: { env?: object; operator?: object; texts?: object; picture?: string }) {
  mkdirSync(join(folder, 'images'), { recursive: true });
  const write = (name: string, text: string) => writeFileSync(join(folder, name), text);
  write('operator.json', JSON.stringify({ ...operator, ...change.operator }));
  write('texts.json', JSON.stringify({ ...texts, ...change.texts }));
  write('images/logo.png', change.picture ?? 'a picture');
  return faultsOfBuild({ ...environment, ...change.env }, folder);
}

test('a build that is the operator’s own has no fault', () => {
  expect(faultsWith({})).toEqual([]);
});

// Each row breaks one rule. The name in capitals shows that case doesn't matter, and mapCentre is
// found by its latitude alone; both fields share one sentence.
test.each<[Parameters<typeof faultsWith>[0], RegExp]>([
  [
    { env: { EXPO_PUBLIC_AUTH_SERVICE_URL: 'https://api.example/' } },
    /AUTH_SERVICE_URL.*without a/,
  ],
  [
    { env: { EXPO_PUBLIC_AWS_PUBLIC_ASSETS_BASE_URL: 'https://a.example' } },
    /ASSETS.*with .* "\/" at/,
  ],
  [{ env: { EXPO_PUBLIC_CORE_SERVICE_DOMAIN: 'https://core.example' } }, /DOMAIN.*a host alone/],
  [{ env: { EXPO_PUBLIC_MAPS_SERVICE_URL: '' } }, /MAPS_SERVICE_URL in .env is missing/],
  [{ env: { EXPO_PUBLIC_DEEP_LINK_URL: 'https://pedalo.example' } }, /DEEP_LINK_URL/],
  [{ operator: { supportEmail: undefined } }, /supportEmail in operator.json is missing/],
  [{ texts: { 'Terms.link': '' } }, /Terms.link in texts.json is missing/],
  [{ operator: { mapCentre: { latitude: 35.68 } } }, /mapCentre.longitude in operator.json/],
  [{ env: { EXPO_PUBLIC_ANALYTICS_KEY: 'phx_secret' } }, /ANALYTICS_KEY.* another form.*"phc_"/],
  [
    {
      operator: {
        name: 'VELMORA',
        mapCentre: { latitude: 48.2067034, longitude: 16.3701653 },
      },
    },
    /sample operator's in .*operator.json: name, mapCentre\.$/,
  ],
  [{ texts: { 'Referral.credit': '11 credit.' } }, /texts.json: Referral.credit\.$/],
  [{ picture: '\x89PNG tEXtTitle\0Velmora' }, /images: logo.png\.$/],
])('%j is one fault', (change, sentence) => {
  // A list of exactly one also proves that the change sets off no second fault.
  expect(faultsWith(change)).toEqual([expect.stringMatching(sentence)]);
});

// "10.05€" contains "0.05€", but the sample's promises count only as whole sentences.
test('an operator may take the same deposit, or a price with the same digits', () => {
  const texts = { deposit: 'We keep €250 until you are back.', insurance: 'For 10.05€ a day.' };
  expect(faultsWith({ texts })).toEqual([]);
});

test.each([{ EXPO_PUBLIC_PRODUCTION: 'false' }, { EXPO_PUBLIC_TENANT_SWITCHER_ENABLED: 'true' }])(
  'with %j the addresses of staging are needed',
  (env) => {
    // Either value alone makes both addresses compulsory. The order is that of the forms in
    // checkBuild.js.
    expect(faultsWith({ env })).toEqual([
      expect.stringMatching(/DIRECTORY_STAGING_URL.*missing/),
      expect.stringMatching(/AUTH_SERVICE_STAGING_URL.*missing/),
    ]);
  },
);

// An operator's own copy has nothing of the sample left to find.
(sample.name === 'Velmora' ? describe : describe.skip)('of the sample operator', () => {
  const isPromise = ([key]: [string, string]) => key !== 'Currency' && !key.endsWith('.link');

  test.each(readdirSync('operator/images'))('the picture %s is recognised', (name) => {
    // Reading as UTF-8 spoils the picture's binary bytes, but plain letters in it survive, and the
    // check reads it the same way.
    const picture = readFileSync(`operator/images/${name}`, 'utf8');
    expect(faultsWith({ picture })).toHaveLength(1);
  });

  test.each(Object.entries(sampleTexts).filter(isPromise))('%s is recognised', (key, text) => {
    expect(faultsWith({ texts: { [key]: text } })).toHaveLength(1);
  });
});
