/*
 * Tests the browser's alerts through the real document: helpers find the open dialog, read its
 * title and press its buttons. A press shows the next alert synchronously, so most checks follow
 * without waiting. Each test leaves the queue empty, because all of them share it.
 */
import { askAlert, showAlert } from './index.web';

const dialog = () => document.querySelector<HTMLElement>('[role=alertdialog]');
const title = () => {
  const id = dialog()?.getAttribute('aria-labelledby');
  return id && document.getElementById(id)?.textContent;
};
const press = (text: string) =>
  [...document.querySelectorAll('button')].find((button) => button.textContent === text)?.click();
/**
 * The event bubbles, so it would reach a listener on the window if the dialog let it through.
 */
const pressEscape = () =>
  dialog()?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));

test('alerts are shown one after the other, including one that a button asks for', () => {
  const pressed: string[] = [];
  showAlert('First', 'Text', [
    {
      text: 'Go on',
      onPress: () => {
        pressed.push('Go on');
        // Asked for while "Second" is already waiting, so it comes after that one.
        showAlert('Third');
      },
    },
  ]);
  showAlert('Second', undefined, [{ text: 'Yes' }, { text: 'No', style: 'cancel' }]);
  expect(title()).toBe('First');
  press('Go on');
  expect(pressed).toEqual(['Go on']);
  expect(title()).toBe('Second');
  press('No');
  expect(title()).toBe('Third');
  press('OK');
  expect(dialog()).toBeNull();
});

test('a button that fails does not hold back the next alert', () => {
  const fails = () => {
    throw new Error('from the button');
  };
  const errors: string[] = [];
  const note = (event: ErrorEvent) => {
    // Keeps the expected error from being reported as an uncaught one.
    event.preventDefault();
    errors.push(event.message);
  };
  window.addEventListener('error', note);
  showAlert('First', undefined, [{ text: 'Fail', onPress: fails }]);
  showAlert('Second');
  press('Fail');
  window.removeEventListener('error', note);
  expect(errors).toEqual(['from the button']);
  expect(title()).toBe('Second');
  press('OK');
});

test('only a cancelable alert closes without a button, and Escape never reaches the screen below', () => {
  const below = jest.fn();
  window.addEventListener('keydown', below);
  showAlert('Must answer');
  pressEscape();
  // A click on the dialog element itself counts as a press outside.
  dialog()?.click();
  expect(title()).toBe('Must answer');
  press('OK');

  showAlert('May close', undefined, undefined, { cancelable: true });
  pressEscape();
  expect(dialog()).toBeNull();
  showAlert('May close', undefined, undefined, { cancelable: true });
  dialog()?.click();
  expect(dialog()).toBeNull();
  window.removeEventListener('keydown', below);
  expect(below).not.toHaveBeenCalled();
});

test('of two equal alerts only one is shown: the later caller gets the answer, the earlier a dismissal', async () => {
  const ask = () => askAlert('Sure?', undefined, [{ text: 'Yes', answer: 'yes' }]);
  // The second call takes over the first one's turn. The open dialog passes on only the index of
  // the pressed button, 0, which is then looked up in the later alert.
  const answers = Promise.all([ask(), ask()]);
  press('Yes');
  expect(await answers).toEqual([undefined, 'yes']);
  expect(dialog()).toBeNull();
});

test('a button may ask for its own alert again', () => {
  const offerRetry = () => showAlert('Offline', undefined, [{ text: 'Retry', onPress: again }]);
  // Only the first "Retry" asks again; the second does nothing, so the queue runs empty.
  const again = jest.fn().mockImplementationOnce(offerRetry);
  offerRetry();
  press('Retry');
  expect(title()).toBe('Offline');
  press('Retry');
  expect(dialog()).toBeNull();
});

// The last number is the count after 400 ms. After 500 ms both rows reach 1: the unasked question
// now takes the tap, and the other has already closed.
test.each([
  ['that appears without a press', true, 0],
  ['that follows a press', false, 1],
])('a question %s (isUnasked: %s) takes %i answers in its first moment', (_, isUnasked, taken) => {
  // Must come before the alert, whose timer starts when it is shown.
  jest.useFakeTimers();
  const accept = jest.fn();
  const choices = [{ text: 'Accept', onPress: accept }, { text: 'Deny' }];
  showAlert('Let them in?', undefined, choices, { isUnasked });
  const tap = () =>
    dialog()
      ?.querySelector('button')
      ?.dispatchEvent(new MouseEvent('click', { detail: 1 }));
  jest.advanceTimersByTime(400);
  tap();
  expect(accept).toHaveBeenCalledTimes(taken);
  jest.advanceTimersByTime(100);
  tap();
  expect(accept).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
