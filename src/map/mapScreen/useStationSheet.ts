import { useCallback, useEffect, useId } from 'react';
import { useDispatch } from '@/core/store/hooks';
import { setStationSheetHeight } from '../store/actions';

/** How a station's sheet tells its height: side buttons, pills and the camera make way for it. */
export function useStationSheet() {
  const dispatch = useDispatch();
  const id = useId();
  const report = useCallback(
    (height: number) => void dispatch(setStationSheetHeight({ id, height })),
    [dispatch, id],
  );
  useEffect(() => () => report(0), [report]);
  return report;
}
