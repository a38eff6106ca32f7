/*
 * Checks the German answers from two sides. One running sandbox is asked over its API in two
 * languages, to see that the translation hook follows the request's header. The other tests call
 * inGerman directly, the last of them with the sentences it collects from the sandbox's own source
 * files, so that a new refusal without a German wording fails here.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { askAs } from '../../server/ask.fixture.ts';
import { type Sandbox, startSandbox } from '../../start.ts';
import { inGerman } from './index.ts';

/**
 * Assigned in beforeAll, so it can be read inside tests and hooks but not while the tests are
 * being declared.
 */
let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox({ signingKey: 'key' });
});
afterAll(() => sandbox.close());

// 'de-AT' shows that a region after "de" still counts as German, and 'en-GB' that other languages
// get the English text unchanged.
test.each([
  ['de-AT', 'Diesen Code kennen wir nicht. Bitte prüfe ihn.', 'Tagespass'],
  ['en-GB', 'We do not know this code. Please check it.', 'Day pass'],
])('refusals and offers come in the language of %s', async (language, userMessage, name) => {
  const ask = askAs(() => sandbox, { 'accept-language': language });
  const refused = await ask(0, 'POST', '/vouchers/redeem?branch=2&code=NOTHING');
  expect(refused.body).toMatchObject({ userMessage });
  const passes = await ask(0, 'GET', '/packages?branchId=2&hasValue=false');
  // The name is translated but the code is not, since 'code' is not among the worded fields. Data
  // that the app compares has to stay the same in every language.
  expect(passes.body).toContainEqual(expect.objectContaining({ code: 'PASS_DAY', name }));
});

// The English key is 'You have to be {} years old to ride.'. The text has no entry of its own, so
// inGerman matches what stands before and after the gap, cuts out "21" and puts it into the German
// sentence.
test('a number within a sentence is kept', () => {
  expect(inGerman('You have to be 21 years old to ride.')).toBe(
    'Zum Fahren musst du 21 Jahre alt sein.',
  );
});

test('every sentence that a rule refuses with has its German', () => {
  const root = join(__dirname, '../..');
  // Reads every TypeScript file below the sandbox folder, except tests and fixtures, whose
  // sentences need no translation.
  const rules = readdirSync(root, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !/\.(test|fixture)\./.test(file))
    .map((file) => readFileSync(join(root, file), 'utf8'));
  // Finds sentences written as literals in the calls and the field listed here. The first group is
  // the opening quote and \1 demands the same one at the end, so an apostrophe within double
  // quotes doesn't cut a sentence short. The sentence itself has to stand on one line, though it
  // may begin on the line after the bracket. A new function that takes such sentences must be
  // added to this pattern for them to be checked.
  const refusal =
    /\b(?:refuse\(\s*\d+,\s*'[^']*',|invalid\(|wrongState\(|turnDown\(|message:)\s*(['"`])(.*?)\1/g;
  // The second group is the sentence. A template's expression becomes "1", so 'at least ${age}
  // years old' turns into 'at least 1 years old' and can match a wording with a gap.
  const sentences = rules
    .flatMap((source) => [...source.matchAll(refusal)])
    .map(([, , sentence = '']) => sentence.replace(/\${.*?}/g, '1'))
    // Without a full stop it is meant for developers.
    .filter((sentence) => sentence.endsWith('.'));
  // Proves that the search finds something. If the pattern matched nothing, the list would be
  // empty and the next expectation would pass without checking a single sentence.
  expect(sentences).toContain('This card has expired.');
  // inGerman returns an unknown text unchanged, so equality means that the wording is missing.
  // Comparing the filtered list with an empty one makes a failure name the sentences to add.
  expect(sentences.filter((sentence) => inGerman(sentence) === sentence)).toEqual([]);
});
