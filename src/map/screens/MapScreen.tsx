/*
 * Puts the home screen together and owns what its parts share. The map operations, the refs and
 * the dialog flags travel down through MapScreenContext; a dialog answers by calling `setFlag`,
 * which changes the state here and so renders the context's readers again. Link parameters come in
 * with the route, are followed by `useMapLinks` and are cleared through `setParams`. The actions
 * must keep their identity between renders, because the effects that prepare the screen and follow
 * links depend on them.
 */
import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { useSelector, useStore } from '@/core/store/hooks';
import type { MapCamera, MapHandle } from '@/platform/map/types';
import { selectClosestBranch } from '@/signin/store/selectors';
import { MapHeader } from '../components/MapHeader';
import { MapOverlayLegend } from '../components/MapOverlayLegend';
import { TopBanner } from '../components/TopBanner';
import { initialFlags } from '../overlays/flags';
import { MapDialogs } from '../overlays/MapDialogs';
import { getPromotionBranch } from '../store/actions';
import { selectFirstCenter } from '../store/selectors';
import { MapView } from '../view/MapView';
import type { ShowTutorial } from '../view/tutorialCheck';
import { type ClosableSheet, type MapScreenActions, MapScreenContext } from './MapScreenContext';
import { createMapOperations } from './operations';
import { prepareMapScreen } from './prepare';
import { type MapParams, useMapLinks } from './useMapLinks';

/**
 * MapHeader takes the place of the native header, and with the gesture off a swipe from the edge
 * can't leave the map.
 */
export const mapNavigationOptions: NativeStackNavigationOptions = {
  headerShown: false,
  gestureEnabled: false,
};

interface MapScreenProps {
  navigation: Pick<NavigationProp<ParamListBase>, 'setParams' | 'isFocused'>;
  route: { params?: MapParams };
  /** What the app's shell lays over the map while the network stands in the way. */
  networkOverlays?: ReactNode;
  /**
   * Should be the same function on every render: a new one rebuilds the actions, and the screen is
   * then prepared again.
   */
  showTutorial?: ShowTutorial;
}

/**
 * Kept outside the component, because a default written inline would be a new function on each
 * render and would rebuild the actions.
 */
const noTutorial: ShowTutorial = async () => false;
const noParams: MapParams = {};

/** The app's home: the city, and over it whatever the moment asks for. */
export function MapScreen({
  navigation,
  route,
  networkOverlays,
  showTutorial = noTutorial,
}: MapScreenProps) {
  const store = useStore();
  const mapRef = useRef<MapHandle>(null);
  const cameraRef = useRef<MapCamera>(null);
  const pointOfInterestRef = useRef<ClosableSheet>(null);
  const dockingStationRef = useRef<ClosableSheet>(null);
  const [flags, setFlags] = useState(initialFlags);
  // The centre is read once, for the first render, so a later change in the store does not pull
  // the map away. The pair has longitude first, as coordinates in the store do.
  const [[longitude, latitude]] = useState(() => selectFirstCenter(store.getState()));

  const params = route.params ?? noParams;
  // Both refs are rewritten on each render, so callbacks that are created once still reach the
  // newest parameters and navigation object.
  const latestParams = useRef(params);
  latestParams.current = params;
  const latestNavigation = useRef(navigation);
  latestNavigation.current = navigation;
  // Its identity never changes, so the effects in `useMapLinks` that list it as a dependency run
  // for new links and not for each render.
  const setParams = useCallback(
    (changes: Partial<MapParams>) => latestNavigation.current.setParams(changes),
    [],
  );
  const isFocused = useCallback(() => latestNavigation.current.isFocused(), []);

  const actions = useMemo<MapScreenActions>(
    () => ({
      ...createMapOperations({ store, mapRef, cameraRef }),
      mapRef,
      cameraRef,
      pointOfInterestRef,
      dockingStationRef,
      showTutorial,
      // Looks the reference up when it is called, so an action started long after the link arrived
      // gets the current one.
      getDeepLinkRef: () => latestParams.current.ref,
      clearDeepLinkRef: () => setParams({ ref: undefined }),
      // Builds on the held flags rather than those of this render, so two flags set one right
      // after the other both survive.
      setFlag: (name, value) => setFlags((held) => ({ ...held, [name]: value })),
    }),
    [store, showTutorial, setParams],
  );
  // Flags are added in a second step: a changed flag gives the context a new value but leaves
  // `actions` alone, so the effect below does not run again.
  const screen = useMemo(() => ({ ...actions, flags }), [actions, flags]);

  useEffect(() => {
    prepareMapScreen(store, actions);
  }, [store, actions]);
  useMapLinks(params, setParams, actions);

  const branch = useSelector(selectClosestBranch);
  // The id stands in for the branch in the dependencies, so a new object for the same branch asks
  // for nothing. The first request goes out on mount, even while no branch is known.
  const branchId = branch ? branch.id : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each branch has areas of its own
  useEffect(() => {
    store.dispatch(getPromotionBranch());
  }, [store, branchId]);

  const handlesNetwork = useSelector(
    ({ auth }) => auth.settings['network.handling'].additionalNetworkHandling,
  );
  return (
    <MapScreenContext value={screen}>
      <StatusBar barStyle={Colors.colors.COLORMODE ? 'light-content' : 'dark-content'} />
      <View style={styles.screen}>
        <MapView
          latitude={latitude}
          longitude={longitude}
          mapRef={mapRef}
          cameraRef={cameraRef}
          moveToLocation={actions.moveToLocation}
          findCoordinates={(_, moves, prompt) => {
            // The braces drop the result, and the map's first argument is left out because the
            // operation does not take it.
            actions.findCoordinates(moves, prompt);
          }}
          checkForLocationPermission={actions.checkForLocationPermission}
          deepLinkRef={params.ref}
          clearDeepLinkRef={actions.clearDeepLinkRef}
          isOpenRewardDialog={flags.isRewardDialogOpen}
          openRewardDialog={(isOpen) => actions.setFlag('isRewardDialogOpen', isOpen)}
          pointOfInterestRef={pointOfInterestRef}
          dockingStationRef={dockingStationRef}
          showTutorial={showTutorial}
        />
        <TopBanner />
        <MapHeader />
        {handlesNetwork && networkOverlays}
        <MapOverlayLegend />
        <MapDialogs isFocused={isFocused} />
      </View>
    </MapScreenContext>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden' } });
