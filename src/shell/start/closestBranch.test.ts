/*
 * Checks which paths are requested when the closest branch changes. The record is emptied before
 * each move and only requests with that branch's id count, so a second move to the same branch has
 * to give an empty list.
 */
import { moveTo, pass, setUpApp } from '@/testing/app';

// This tenant sells passes.
const app = setUpApp({ tenant: 'harbour' });

/** The paths that were requested for that branch. */
async function askedAfterMoveTo(id: number) {
  app.world.record.clear();
  app.store.dispatch(moveTo(id));
  await pass(4000);
  const asked = app.world.record.list().filter(({ query }) => query.branchId === String(id));
  return [...new Set(asked.map(({ path }) => path))].sort();
}

test('data that depends on the closest branch loads once for each new one', async () => {
  const all = ['/balances', '/packages', '/promotions', '/vehicles/categories'];
  expect(await askedAfterMoveTo(3)).toEqual(all);
  expect(await askedAfterMoveTo(3)).toEqual([]);
  expect(await askedAfterMoveTo(2)).toEqual(all);
});
