import { useEffect, useEffectEvent } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Colors } from '@/core/palette';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { setCustomLocationCoords, setPosition } from '@/map/store/actions';
import { selectUserCoordinates } from '@/map/store/selectors';
import { Images } from '@/ui/images';
import { corners } from '@/ui/theme/corners';

/** How far north of the rider the pin starts, in degrees, so that it doesn't hide their dot. */
const BESIDE_RIDER = 0.0005;

/** The pin in the middle of the map. The place below it is stored whenever the map rests. */
export function SelectPointer() {
  const store = useStore();
  const { mapRef, moveToLocation, flags } = useMapScreen();
  const isMoving = useSelector(({ map }) => map.isRegionChange);
  const picture = useSelector(selectBooking).properties['icon.customLocation'];

  const comeCloser = useEffectEvent(() => {
    store.dispatch(setPosition());
    // After a booking at the pin, the map stays as it was left.
    if (flags.customLocationFirstTime) return;
    const rider = selectUserCoordinates(store.getState());
    const center = mapRef.current?.getPlacement()?.center;
    if (store.getState().map.isEnabledLocation && rider) {
      moveToLocation(rider[1] + BESIDE_RIDER, rider[0], { zoomsIn: true });
    } else if (center) moveToLocation(center[1], center[0], { zoomsIn: true });
  });
  useEffect(() => comeCloser(), []);

  useEffect(() => {
    const center = isMoving ? undefined : mapRef.current?.getPlacement()?.center;
    if (center) store.dispatch(setCustomLocationCoords([...center]));
  }, [isMoving, mapRef, store]);

  return (
    <View aria-hidden style={s.middle}>
      <Animated.View
        style={[
          s.dot,
          { opacity: Number(isMoving), backgroundColor: Colors.colors.ACTIVE },
          gliding,
        ]}
      />
      <Animated.View style={[s.pin, { transform: [{ translateY: isMoving ? -5 : 0 }] }, gliding]}>
        <Image
          source={picture.includes('://') ? { uri: picture } : Images.selectPin}
          resizeMode="contain"
          style={s.picture}
        />
      </Animated.View>
    </View>
  );
}

const gliding = { transitionProperty: 'all', transitionDuration: '200ms' } as const;
const PIN = { width: 45, height: 55 };

const s = StyleSheet.create({
  middle: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  dot: { width: 6, height: 5, borderRadius: corners.round },
  // The pin's tip marks the place that is stored.
  pin: { position: 'absolute', bottom: '50%' },
  picture: PIN,
});
