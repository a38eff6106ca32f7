export type QueryParameters = Record<string, unknown>;

/**
 * The parameters as query text, without a leading "?". A list repeats its key, null is sent as "null", and undefined is
 * left out.
 */
export function getQueryString(parameters: QueryParameters): string {
  const pair = (key: string, value: unknown) =>
    `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`;
  return Object.entries(parameters)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) =>
      Array.isArray(value) ? value.map((entry) => pair(key, entry)).join('&') : pair(key, value),
    )
    .join('&');
}

interface AttributeFilter {
  filterType: string;
  attributes: { id: number | string; selected?: boolean }[];
}

/** The selected vehicle attributes as query parameters; nothing when there is no filter at all. */
export function getFilterIdsForQueryString(
  filters: AttributeFilter[],
): Record<string, string> | undefined {
  if (filters.length === 0) return undefined;
  const ids: Record<string, string> = {};
  for (const { filterType, attributes } of filters) {
    const selected = attributes.filter((attribute) => attribute.selected).map(({ id }) => id);
    if (selected.length === 0) continue;
    const key = `vehicleAttributes[${filterType.toUpperCase()}]`;
    ids[key] = [ids[key], ...selected].filter((id) => id !== undefined).join(',');
  }
  return ids;
}
