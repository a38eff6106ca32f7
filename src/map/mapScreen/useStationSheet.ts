import { useCallback, useEffect, useId, useState } from 'react';
import type { Point } from '@/core/records/geometry';
import { useDispatch } from '@/core/store/hooks';
import { setStationSheetHeight } from '../store/actions';
import { useInSight } from './useInSight';

/**
 * Reports the height of a station's or place's sheet, so that side buttons, pills and the camera make way. A given
 * `place` moves into view when the sheet covers it.
 */
export function useStationSheet(place?: Point) {
  const dispatch = useDispatch();
  const id = useId();
  const [sheet, setSheet] = useState(0);
  const report = useCallback(
    (height: number) => {
      setSheet(height);
      dispatch(setStationSheetHeight({ id, height }));
    },
    [dispatch, id],
  );
  useEffect(() => () => void dispatch(setStationSheetHeight({ id, height: 0 })), [dispatch, id]);

  useInSight(place, sheet);
  return report;
}
