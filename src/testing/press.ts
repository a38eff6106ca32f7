import { screen, userEvent } from '@testing-library/react-native';

/** Presses a control as soon as it is there and takes presses: a guarded one does not at first. */
export async function press(name: string | RegExp, role: 'button' | 'link' = 'button') {
  await userEvent.press(await screen.findByRole(role, { name, disabled: false }));
}
