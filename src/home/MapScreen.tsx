/*
 * Sets up the map screen and shares its parts through one context. Refs and flags live here;
 * `createMapOperations` turns the store and refs into operations, and `MapScreenContext` hands
 * both to everything below. Once mounted, `prepareMapScreen` loads data with the same actions,
 * while `useMapLinks` keeps the latest link in a ref. The map is drawn first, and the banner,
 * header, legend and dialogs join it when `useIsDrawn` says so.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation';
import { useSelector, useStore } from '@/core/store/hooks';
import { MapHeader } from '@/map/components/MapHeader';
import { MapOverlayLegend } from '@/map/components/MapOverlayLegend';
import { initialFlags } from '@/map/mapScreen/flags';
import {
  type ClosableSheet,
  type MapScreenActions,
  MapScreenContext,
} from '@/map/mapScreen/MapScreenContext';
import { createMapOperations } from '@/map/mapScreen/operations';
import { type ReferringLink, refFor, useMapLinks } from '@/map/mapScreen/useMapLinks';
import { MapView } from '@/map/view/MapView';
import type { MapCamera, MapHandle } from '@/platform/map/types';
import { selectSheetHeight } from '@/rental/sheets/offer';
import { useFreshRequirements } from '@/rental/sheets/useFreshRequirements';
import { StationLayers } from '@/stations/components/StationLayers';
import { useIsDrawn } from '@/ui/components/useIsDrawn';
import { MapDialogs } from './MapDialogs';
import { prepareMapScreen } from './prepare';
import { SideColumnProvider } from './SideColumnProvider';
import { TopBanner } from './TopBanner';

export const mapNavigationOptions: NativeStackNavigationOptions = {
  headerShown: false,
  gestureEnabled: false,
};

interface MapScreenProps extends ScreenProps<'Map'> {
  /** Notices of the shell about the network. */
  networkOverlays?: ReactNode;
}

/** The map, and everything that lies over it. */
export function MapScreen({ navigation, networkOverlays }: MapScreenProps) {
  const store = useStore();
  // Refs, not state: a moving camera or a change of following must not draw the screen again.
  const mapRef = useRef<MapHandle>(null);
  const cameraRef = useRef<MapCamera>(null);
  const isFollowing = useRef(true);
  const pointOfInterestRef = useRef<ClosableSheet>(null);
  const dockingStationRef = useRef<ClosableSheet>(null);
  const [flags, setFlags] = useState(initialFlags);
  const link = useRef<ReferringLink>({});

  // Flags are kept out of this object on purpose. It changes only with the store, so opening a
  // dialog doesn't run `prepareMapScreen` again.
  const actions = useMemo<MapScreenActions>(
    () => ({
      ...createMapOperations({ store, mapRef, cameraRef, isFollowing, selectSheetHeight }),
      mapRef,
      cameraRef,
      isFollowing,
      pointOfInterestRef,
      dockingStationRef,
      // Reads the ref when it is called, so a link that arrives later counts without new actions.
      getDeepLinkRef: (vehicle) => refFor(link.current, vehicle),
      // Setting a flag to the value it has returns the held object, and React then skips the
      // update.
      setFlag: (name, value) =>
        setFlags((held) => (held[name] === value ? held : { ...held, [name]: value })),
    }),
    [store],
  );
  // Consumers of the context get a new value only when a flag or the actions change, not on every
  // render of this screen.
  const screen = useMemo(() => ({ ...actions, flags }), [actions, flags]);

  useEffect(() => {
    prepareMapScreen(store, actions);
  }, [store, actions]);
  useMapLinks(actions, (latest) => {
    link.current = latest;
  });
  useFreshRequirements(navigation);

  const isMapDrawn = useIsDrawn();
  const handlesNetwork = useSelector(
    ({ auth }) => auth.settings['network.handling'].additionalNetworkHandling,
  );
  return (
    <MapScreenContext value={screen}>
      <View style={styles.screen}>
        <MapView>
          <StationLayers />
        </MapView>
        {isMapDrawn && (
          <>
            <TopBanner />
            <SideColumnProvider>
              <MapHeader />
              {handlesNetwork && networkOverlays}
              <MapOverlayLegend />
              <MapDialogs />
            </SideColumnProvider>
          </>
        )}
      </View>
    </MapScreenContext>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden' } });
