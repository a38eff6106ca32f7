import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Alert, StyleSheet } from 'react-native';
import type { TestInstance } from 'test-renderer';

type Role = 'button' | 'link' | 'checkbox' | 'radio' | 'switch' | 'tab';

const isSliding = (view: TestInstance | null): boolean =>
  view !== null &&
  (StyleSheet.flatten(view.props.style)?.pointerEvents === 'box-only' || isSliding(view.parent));

/** Waits until it takes touches: a screen that slides in takes none. */
export const findInReach = (find: () => TestInstance) =>
  waitFor(() => {
    const found = find();
    if (isSliding(found)) throw new Error('Its screen still slides in');
    return found;
  });

/** Presses a control as soon as it takes presses. */
export const press = async (name: string | RegExp, role: Role = 'button') =>
  userEvent.press(await findInReach(() => screen.getByRole(role, { name, disabled: false })));

/** A `guarded` control takes no press in its first moment either, so wait for that. */
export async function expectDisabled(find: () => TestInstance) {
  await act(() => new Promise((resolve) => setTimeout(resolve, 600)));
  expect(find()).toBeDisabled();
}

/** Reads every alert and presses its last button, or the one at `placeOf` its title. Gives the titles so far. */
export function answerAlerts(placeOf = (_title: string) => -1): string[] {
  const told: string[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((title, _, buttons) => {
    told.push(title ?? '');
    setTimeout(() => buttons?.at(placeOf(title ?? ''))?.onPress?.(), 600);
  });
  return told;
}
