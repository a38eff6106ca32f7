import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Alert, StyleSheet } from 'react-native';
import type { TestInstance } from 'test-renderer';

type Role = 'button' | 'link' | 'checkbox' | 'radio' | 'switch' | 'tab';

const isSliding = (view: TestInstance | null): boolean =>
  view !== null &&
  (StyleSheet.flatten(view.props.style)?.pointerEvents === 'box-only' || isSliding(view.parent));

/** Waits until the found control takes touches: while its screen slides in, it takes none. */
export const findInReach = (find: () => TestInstance) =>
  waitFor(() => {
    const found = find();
    if (isSliding(found)) throw new Error('Its screen still slides in');
    return found;
  });

/** Presses a control as soon as it takes presses. */
export const press = async (name: string | RegExp, role: Role = 'button') =>
  userEvent.press(await findInReach(() => screen.getByRole(role, { name, disabled: false })));

/** Waits first, because for its first half second every `guarded` control is disabled. */
export async function expectDisabled(find: () => TestInstance) {
  await act(() => new Promise((resolve) => setTimeout(resolve, 600)));
  expect(find()).toBeDisabled();
}

/**
 * Answers every alert from now on with its last button, or with the one whose index `placeOf` gives for the title.
 * Returns the list of titles, which grows with each alert.
 */
export function answerAlerts(placeOf = (_title: string) => -1): string[] {
  const told: string[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((title, _, buttons) => {
    told.push(title ?? '');
    setTimeout(() => buttons?.at(placeOf(title ?? ''))?.onPress?.(), 600);
  });
  return told;
}
