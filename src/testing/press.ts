import { act, screen, userEvent } from '@testing-library/react-native';

type Role = 'button' | 'link' | 'checkbox' | 'radio' | 'switch' | 'tab';

/** Presses a control as soon as it is there and takes presses: none does in its first moment. */
export async function press(name: string | RegExp, role: Role = 'button') {
  await userEvent.press(await screen.findByRole(role, { name, disabled: false }));
}

/** What is disabled after this is so for a reason, and not only new. */
export const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 1000)));
