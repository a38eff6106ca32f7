import type { Branch } from '@/core/records/branch';
import type { Coordinates, MultiPolygon } from '@/core/records/geometry';
import { inside } from '@/core/utils/geometry';

/** Only outer rings count: a hole belongs to its area. */
const holds = (area: MultiPolygon | undefined, pin: Coordinates) =>
  area?.coordinates.some(([ring]) => ring && inside(pin, ring));

/** The key of the text that says why no booking can start at this place. */
export function objectionToPin(pin: Coordinates, branches: readonly Branch[]): string | undefined {
  if (!branches.some(({ businessArea }) => holds(businessArea, pin)))
    return 'Alert.insideBusinessArea';
  const isProhibited = branches.some(({ mapOverlayProhibited }) =>
    holds(mapOverlayProhibited, pin),
  );
  return isProhibited ? 'Alert.insideProhibitedArea' : undefined;
}
