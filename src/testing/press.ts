import { act, screen, userEvent } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { SETTLING_TIME } from '@/platform/doubleTap';

type Role = 'button' | 'link' | 'checkbox' | 'radio' | 'switch' | 'tab';

/** Presses a control as soon as it is there and takes presses: none does in its first moment. */
export async function press(name: string | RegExp, role: Role = 'button') {
  await userEvent.press(await screen.findByRole(role, { name, disabled: false }));
}

/** What is disabled after this is so for a reason, and not only new. */
export const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 1000)));

/**
 * The rider reads every alert, and presses its last button, or the one at `placeOf` its title, as soon as it takes
 * presses. Gives the titles so far.
 */
export function answerAlerts(placeOf = (_title: string) => -1): string[] {
  const told: string[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((title, _, buttons) => {
    told.push(title ?? '');
    setTimeout(() => buttons?.at(placeOf(title ?? ''))?.onPress?.(), SETTLING_TIME + 100);
  });
  return told;
}
