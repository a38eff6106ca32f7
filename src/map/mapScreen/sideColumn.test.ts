/*
 * Checks the height at which the side buttons' foot stands above sheets and pills, and when the
 * column gives way to a row.
 */
import { COLUMN_BOTTOM, placeColumn } from './sideColumn';

// Makes COLUMN_BOTTOM 568 / 2 - 45 = 239: the foot rests at 239 - 110 = 129, and an edge at 250
// lifts it by 131 to 260.
jest.mock('@/core/config', () => ({ height: 568 }));

const column = { lowest: -110, highest: 145, top: 20, bottom: 0 };

test.each([
  ['no sheet', { sheet: 0, edge: 0 }, 129],
  ['a sheet below it', { sheet: 100, edge: 100 }, 129],
  ['a sheet that it has room above', { sheet: 250, edge: 250 }, 260],
  ['a pill at its edge', { sheet: 250, edge: 304 }, 'row'],
  ['a short column and that pill', { sheet: 250, edge: 304, highest: 90 }, 314],
  ['a high sheet', { sheet: 380, edge: 380 }, 'row'],
  ['a home bar that takes the room', { sheet: 250, edge: 250, bottom: 34 }, 'row'],
])('where the side buttons are on a small phone with %s', (_, around, foot) => {
  const { lift, row } = placeColumn({ ...column, ...around });
  expect(row ? 'row' : COLUMN_BOTTOM + column.lowest + lift).toBe(foot);
});
