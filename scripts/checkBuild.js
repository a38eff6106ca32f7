// Stops a build for an operator's own backend while values are missing or still the sample operator's (app.config.ts).
// Plain JavaScript, because Gradle and Xcode run it with the machine's own Node.js.
import { readdirSync, readFileSync } from 'node:fs';

/**
 * Texts that only the sample operator has: its name, which is also the title in its pictures; its partner's name; the
 * middle of its map; and its promises about money. Those count only word for word, because another operator may take
 * the same deposit.
 */
const SAMPLE = [
  'Velmora',
  'Mestral',
  '48.2067034',
  'Share your code with friends to receive 5 Pounds. Your friend will receive the credits too.',
  'We will reserve €250 deposit on your credit card and return it in case of no damages after the rental.',
  'Get your insurance to reduce your deductible to 0€ if you pay 0.05€/min extra.',
  'Let us take over potential damages through third parties on your vehicle. For only 0.05€/min extra you do not have to care about damages on your bike during a rental anymore. You automatically lower the deductible to 0€.',
  '11 credit.',
  'Simplify your commute with free unlocks and cheaper prices when you choose one of our Memberships',
  'Get up to 5% off.',
  "You'll get the ride for free and a voucher",
  "Your ride will be free, and you'll get  a voucher or free rides.",
  'Get unlimited access to our fleet with promotion voucher.',
];

const ADDRESS = [
  /^https:\/\/[^\s/]+(\/[^\s/]+)*$/,
  'an address with "https://" and without a "/" at its end',
];
const FOLDER = [/^https:\/\/\S+\/$/, 'an address with "https://" and a "/" at its end'];
const HOST = [/^[\w-]+(\.[\w-]+)+$/, 'a host alone, without "https://" and "/"'];
const SWITCH = [/^(true|false)$/, '"true" or "false"'];
const COLOUR = [/^#[\da-f]{6}$/i, 'a colour such as "#45a3af"'];
const DEGREES = [/^-?\d{1,3}(\.\d+)?$/, 'a number of degrees such as 35.68'];
const ID_WORDS = 'an id such as "com.example.rider"';

/** The form of each value. One with "?" may stay empty, except for a staging address that the build can use. */
const forms = {
  '.env': {
    EXPO_PUBLIC_TENANT: [/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i, "the tenant's uuid"],
    EXPO_PUBLIC_PRODUCTION: SWITCH,
    EXPO_PUBLIC_REQUEST_SIGNING_KEY: [/^[\da-z]{40}$/i, '40 letters and digits'],
    'EXPO_PUBLIC_DEEP_LINK_URL?': [
      /^[a-z][a-z\d]*:\/\/(\S+\/)?$/,
      'an address with a "/" at its end',
    ],
    EXPO_PUBLIC_TENANT_SWITCHER_ENABLED: SWITCH,
    EXPO_PUBLIC_TENANT_DIRECTORY_URL: ADDRESS,
    'EXPO_PUBLIC_TENANT_DIRECTORY_STAGING_URL?': ADDRESS,
    EXPO_PUBLIC_AUTH_SERVICE_URL: ADDRESS,
    'EXPO_PUBLIC_AUTH_SERVICE_STAGING_URL?': ADDRESS,
    EXPO_PUBLIC_CORE_SERVICE_DOMAIN: HOST,
    EXPO_PUBLIC_ROUTE_SERVICE_URL: ADDRESS,
    EXPO_PUBLIC_PLACE_SEARCH_URL: ADDRESS,
    EXPO_PUBLIC_MAPS_SERVICE_URL: ADDRESS,
    EXPO_PUBLIC_AWS_PUBLIC_ASSETS_BASE_URL: FOLDER,
    'EXPO_PUBLIC_LINK_SERVICE_HOST?': HOST,
    EXPO_PUBLIC_MAPBOX_PUBLIC_ACCESS_TOKEN: [/^pk\./, 'a token that begins with "pk."'],
    // The service's other keys are secret, and anybody can read the values in an app.
    'EXPO_PUBLIC_ANALYTICS_KEY?': [/^phc_/, 'a project key, which begins with "phc_"'],
    'EXPO_PUBLIC_ANALYTICS_HOST?': ADDRESS,
  },
  'operator.json': {
    name: [/\S/, 'a name'],
    version: [/^\d+\.\d+\.\d+$/, 'three numbers such as "1.0.0"'],
    scheme: [/^[a-z][a-z\d]*$/, 'a word of small letters and digits'],
    androidPackage: [/^[a-z]\w*(\.[a-z]\w*)+$/i, ID_WORDS],
    iosBundleIdentifier: [/^[a-z\d-]+(\.[a-z\d-]+)+$/i, ID_WORDS],
    iconBackground: COLOUR,
    splashBackground: COLOUR,
    website: ADDRESS,
    supportEmail: [/^\S+@\S+\.\S+$/, 'an e-mail address'],
    country: [/\S/, 'the English name of a country'],
    countryCode: [/^[a-z]{2}$/, 'two small letters such as "at"'],
    'mapCentre.latitude': DEGREES,
    'mapCentre.longitude': DEGREES,
  },
  'texts.json': {
    'Terms.link': ADDRESS,
    'Privacy.link': ADDRESS,
    'FAQ.link': ADDRESS,
    'Feedback.link': ADDRESS,
  },
};

/** The value as text. "a.b" is one name in texts.json; in operator.json it is the field "b" of "a". */
const valueAt = (values, name) =>
  String(values[name] ?? name.split('.').reduce((record, step) => record?.[step], values) ?? '');

function faultsOf(file, values) {
  const isStaging =
    values.EXPO_PUBLIC_PRODUCTION === 'false' ||
    values.EXPO_PUBLIC_TENANT_SWITCHER_ENABLED === 'true';
  return Object.entries(forms[file]).flatMap(([entry, [form, words]]) => {
    const name = entry.replace('?', '');
    const isOptional = entry !== name && !(isStaging && name.includes('_STAGING_'));
    const value = valueAt(values, name);
    if (form.test(value) || (!value && isOptional)) return [];
    // Keys and tokens must not appear in logs.
    const is = /KEY|TOKEN/.test(name) ? 'has another form: it' : `is "${value}", but`;
    return `${name} in ${file} ${value ? is : 'is missing: it'} has to be ${words}.`;
  });
}

const isOfSample = (content) =>
  SAMPLE.some((words) => content.toLowerCase().includes(words.toLowerCase()));

/**
 * One sentence for each value that is missing, malformed or still the sample operator's.
 * @param {Record<string, string | undefined>} environment
 */
export function faultsOfBuild(environment, folder = 'operator') {
  const read = (name) => readFileSync(`${folder}/${name}`, 'utf8');
  const leftIn = (place, names, contentOf) => {
    const left = names.filter((name) => isOfSample(contentOf(name)));
    return left.length > 0
      ? [`Still the sample operator's in ${folder}/${place}: ${left.join(', ')}.`]
      : [];
  };
  return [
    ...faultsOf('.env', environment),
    ...['operator.json', 'texts.json'].flatMap((file) => {
      const values = JSON.parse(read(file));
      const contentOf = (name) => JSON.stringify(values[name]);
      return [...faultsOf(file, values), ...leftIn(file, Object.keys(values), contentOf)];
    }),
    ...leftIn('images', readdirSync(`${folder}/images`), (name) => read(`images/${name}`)),
  ];
}
