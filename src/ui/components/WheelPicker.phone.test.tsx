/*
 * Checks the accessibility text and the calls of onChange after the first render. 50 is 20 away
 * from 30 but only 10 from 60, so 60 is shown and reported; undefined gives the first value.
 */
import { render, screen } from '@testing-library/react-native';
import { WheelPicker } from './WheelPicker';

const items = [15, 30, 60].map((value) => ({ value, label: `${value} min` }));

test.each([
  [30, '30 min', []],
  [50, '60 min', [[60]]],
  [undefined, '15 min', [[15]]],
])('the value %s is shown as %s, and a correction is reported', async (value, text, calls) => {
  const onChange = jest.fn();
  await render(
    <WheelPicker items={items} value={value} onChange={onChange} accessibilityLabel="Time" />,
  );
  expect(screen.getByRole('adjustable', { name: 'Time' })).toHaveAccessibilityValue({ text });
  expect(onChange.mock.calls).toEqual(calls);
});
