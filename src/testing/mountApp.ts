import { render, screen } from '@testing-library/react-native';
import { createElement } from 'react';
import { AppRegistry } from 'react-native';

/** Starts the app as a phone does: from the component that its entry registers. */
export async function mountApp() {
  const register = jest.spyOn(AppRegistry, 'registerComponent');
  require('@/shell/entry');
  const component = register.mock.lastCall?.[1]();
  if (!component) throw new Error('The entry registered no component');
  await render(createElement(component));
  return screen;
}
