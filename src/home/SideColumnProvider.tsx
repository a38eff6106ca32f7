import { type PropsWithChildren, useDeferredValue, useMemo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shallowEqual } from 'react-redux';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { STATION_ROW_HEIGHT, selectShowsStation } from '@/map/components/MapHeader';
import {
  FILTER_OFFSET,
  PILL_HEIGHT,
  placeColumn,
  SIDE_BUTTON,
  SideColumn,
} from '@/map/mapScreen/sideColumn';
import { selectStationSheetHeight } from '@/map/store/selectors';
import { isActiveInsurance } from '@/rental/components/ButtonInsurance';
import { selectSheetHeight, selectTallestOffer } from '@/rental/sheets/offer';
import { HIGHEST_OFFSET, USER_OFFSET } from './SideButtons';

function measure(state: RootState) {
  const { booking, freeFloating } = selectBooking(state);
  const { map, radar } = state.auth.settings;
  const hasModes = booking && freeFloating;
  const withoutFilter = hasModes || radar.active ? USER_OFFSET : 0;
  const sheet = selectSheetHeight(state);
  const isOfStation = sheet === selectStationSheetHeight(state);
  // The buttons are in the same place for every vehicle, whether it is selected, reserved or on a ride.
  const tallest = isOfStation ? sheet : Math.max(sheet, selectTallestOffer(state));
  const pill = !isOfStation && isActiveInsurance(state) ? 10 + PILL_HEIGHT : 0;
  return {
    lowest: map.vehicleFilterEnabled ? FILTER_OFFSET : withoutFilter,
    highest: SIDE_BUTTON.along + (hasModes ? HIGHEST_OFFSET : SIDE_BUTTON.along),
    sheet,
    edge: tallest + pill,
    header: selectShowsStation(state) ? STATION_ROW_HEIGHT : 0,
  };
}

/** Tells the side buttons their place, and other elements how much room to leave for them. */
export function SideColumnProvider({ children }: PropsWithChildren) {
  const { top, bottom } = useSafeAreaInsets();
  const measures = useSelector(measure, shallowEqual);
  const place = useMemo(
    () => placeColumn({ ...measures, top: top + measures.header, bottom }),
    [measures, top, bottom],
  );
  // Deferred: the sheet is drawn before its neighbours move.
  return <SideColumn value={useDeferredValue(place)}>{children}</SideColumn>;
}
