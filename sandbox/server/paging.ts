/** One page of a list, counted from 0. */
export function pageOf<Item>(
  list: Item[],
  query: { page?: unknown; size?: unknown },
  usualSize = list.length,
) {
  const length = Number(query.size) || usualSize;
  const start = (Number(query.page) || 0) * length;
  return list.slice(start, start + length);
}
