/*
 * Checks the one value that four cells report for each change of their text.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { CodeCells } from './CodeCells';

// In the third row `134 56` begins with the typed `1`. The rest gives `3456`, which fills all four
// cells and so replaces it.
test.each([
  ['a further digit', '12', '123', '123'],
  ['a whole code, pasted behind what was typed', '12', '123456', '3456'],
  ['a whole code with a blank', '1', '134 56', '3456'],
  ['a code that the keyboard offers in place of the text', '12', '3456', '3456'],
])('the cells take %s', async (_, value, text, taken) => {
  const onChange = jest.fn();
  await render(
    <CodeCells value={value} onChange={onChange} length={4} accessibilityLabel="Code" />,
  );
  await fireEvent.changeText(screen.getByLabelText('Code'), text);
  expect(onChange.mock.calls).toEqual([[taken]]);
});
