import { startBackend } from '@/testing/backend';
import type { Sandbox } from '../../../sandbox/start';

let sandbox: Sandbox;
let standIn: typeof import('./index.web');

beforeAll(async () => {
  sandbox = await startBackend();
  // Loaded here because an import at the top would run the module before `startBackend` has
  // finished.
  standIn = require('./index.web');
});
afterAll(() => sandbox.close());

const find = (selector: string) => document.querySelector<HTMLElement>(selector);
/**
 * Compares the button's whole text and does nothing if none matches, so a wrong name shows only in
 * a later check.
 */
const press = (text: string) =>
  [...document.querySelectorAll('button')].find((button) => button.textContent === text)?.click();
function type(text: string) {
  const input = document.querySelector('input');
  if (input) input.value = text;
  // Setting `value` by code fires no event, and the form's fields store their text only on this
  // one.
  input?.dispatchEvent(new Event('input'));
}
/**
 * A timer runs after the promise callbacks already queued, so a refused choice has shown its
 * message by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

test('the dialog stays open after a refused entry, and ignores presses while it waits for an answer', async () => {
  const answer = jest.fn(async ({ card }: { card: string }) => {
    if (card !== '4242') throw new Error('No such card');
    return 'stored';
  });
  const result = standIn.showStandIn({
    service: 'Card sheet',
    fields: [{ name: 'card', label: 'Card number' }],
    choices: [{ text: 'Save', kind: 'main', answer }],
  });
  press('Save');
  await settled();
  expect(find('[role=alert]')?.textContent).toBe('No such card');

  type('4242');
  press('Save');
  // Nothing is awaited since the first press, so this one and Cancel both come while the form is
  // busy. If Cancel got through, the result would be undefined.
  press('Save');
  press('Cancel');
  expect(await result).toBe('stored');
  // One refused call and one that stored; the ignored press would make it three.
  expect(answer).toHaveBeenCalledTimes(2);
  expect(find('dialog')).toBeNull();
});

test('a chat replies to a message, and closes without a result', async () => {
  const result = standIn.showStandIn({
    service: 'Chat',
    chat: { partner: 'Bot', reply: 'We are on it.' },
    cancelText: 'Dismiss',
  });
  type('Help');
  press('Send');
  expect(find('[role=log]')?.textContent).toMatch(/Help.*We are on it/);
  press('Dismiss');
  expect(await result).toBeUndefined();
});

test('the sandbox is asked about the tenant that the app is in, and its refusal is thrown', async () => {
  const { harbour } = sandbox.worlds;
  localStorage.setItem('activeTenant', harbour?.tenant.uuid ?? '');
  await standIn.askSandbox('/push', { body: 'Hello' });
  expect(harbour?.push.notices()).toHaveLength(1);
  expect(sandbox.world.push.notices()).toHaveLength(0);
  await expect(standIn.askSandbox('/riders/1')).rejects.toThrow('There is no such');
});
