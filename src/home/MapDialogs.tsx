import { memo, use, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { closeTheAppAlert } from '@/core/utils/closeApp';
import { isEmpty } from '@/core/utils/values';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import type { OverlayName } from '@/map/mapScreen/rows';
import { checkModeInfoDialog } from '@/map/sheets/modeInfo';
import { checkNewsletter } from '@/map/sheets/NewsletterDialog';
import { selectSharingVehicle, startDispatchEveryMinutes } from '@/map/store/actions';
import { selectChosenMode, selectIsMapIdle, selectSelectedVehicle } from '@/map/store/selectors';
import { getCreditCards } from '@/payments/store/actions';
import { getCustomer } from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import { IsInFront } from '@/ui/components/PressArea';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { useLooks } from '@/ui/theme/useLooks';
import { listOverlays, overlayRows } from './table';
import { useRideCamera } from './useRideCamera';

/** The phone's back key first deselects the vehicle, then asks whether to leave. */
function useMapBackKey() {
  const dispatch = useDispatch();
  const store = useStore();
  useHardwareBack(() => {
    if (!isEmpty(selectSelectedVehicle(store.getState()))) {
      dispatch(selectSharingVehicle({}));
    } else closeTheAppAlert();
  });
}

/** It covers the buttons of the other sheets, but the map can be used beside it. */
const EXTENSION: OverlayName = 'ExtendReservationModal';

/** All sheets and dialogs over the map; `table.ts` says which and when. */
export function MapDialogs() {
  const store = useStore();
  const { flags, setFlag } = useMapScreen();
  const overlays = useSelector((state) => listOverlays(state, flags), shallowEqual);
  const isInFront = use(IsInFront);
  const isSelling = overlays.includes(EXTENSION);
  useMapBackKey();
  useRideCamera();

  useEffect(() => {
    const state = store.getState();
    if (isAuthorized(state)) {
      store.dispatch(getCustomer());
      store.dispatch(getCreditCards());
    }
    // The polls go on without this screen. Starting them again replaces them.
    store.dispatch(startDispatchEveryMinutes());
    if (!state.map.isModeDialogChecked && selectIsMapIdle(state))
      checkModeInfoDialog(store, setFlag, selectChosenMode(state));
    checkNewsletter(setFlag);
  }, [store, setFlag]);

  return (
    <View style={styles.layer}>
      {overlays.map((name) => (
        <IsInFront key={name} value={isInFront && (!isSelling || name === EXTENSION)}>
          <Overlay name={name} />
        </IsInFront>
      ))}
    </View>
  );
}

/** Memoised, so that overlays are not drawn again when another one opens. */
const Overlay = memo(function Overlay({ name }: { name: OverlayName }) {
  useLooks();
  const Component = overlayRows[name].component();
  return <Component />;
});

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
