/*
 * A button on the map with two modes: it starts the choice of a rider's own pin, and then becomes
 * the bar that confirms or cancels it. The app mode and the pin live in the store, so the map and
 * this button work on the same values. Confirming checks the location setting, the pin and the
 * objections to it in that order, and only then opens the booking flow. Cancelling returns to the
 * station mode and empties the pin's coordinates.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { CUSTOM_LOCATION, STATION_BASED } from '@/core/constants';
import { Colors } from '@/core/palette';
import { useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { openBookingFlow, setCustomLocationCoords, setModeApp } from '@/map/store/actions';
import { selectAppMode, selectBranches } from '@/map/store/selectors';
import { showAlert } from '@/platform/alert';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { GUTTER } from '@/ui/theme/pageStyles';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import { selectOwnPin } from '../store/selectors';
import { objectionToPin } from './ownPin';

/** How long the button shows its text before it shrinks to make room for the map. */
const READING_TIME = 2200;
/**
 * The height of the bar, the side of its square icon areas and its width when shrunk, so that the
 * shrunken bar shows exactly one icon.
 */
const SIZE = 60;

/** Lets riders set a pin of their own and book at it. */
export function CustomLocationButton() {
  const colors = Colors.colors;
  const s = styles(colors);
  const store = useStore();
  const { moveToLocation, checkForLocationPermission, setFlag } = useMapScreen();
  const isChoosing = useSelector(selectAppMode) === CUSTOM_LOCATION;
  const pin = useSelector(selectOwnPin);
  const isMoving = useSelector(({ map }) => map.isRegionChange);
  const bottom = 60 + useBottomInset();
  // True only for the first moments after mounting, or until the rider cancels a choice. It widens
  // the bar but does not change what a tap does.
  const [isNew, setIsNew] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsNew(false), READING_TIME);
    return () => clearTimeout(timer);
  }, []);

  function handleBookingDialog() {
    // Read from the store at the tap, not from the last render, because the component does not
    // subscribe to this value.
    if (!store.getState().map.isEnabledLocation) {
      checkForLocationPermission(true);
      return;
    }
    if (!pin) return;
    // An objection is the key of a text, which is shown as an alert. The mode and the pin stay as
    // they are, so the rider can move the pin and try again.
    const objection = objectionToPin(pin, selectBranches(store.getState()));
    if (objection) {
      showAlert(strings('Alert.error'), strings(objection));
      return;
    }
    // The place of an own pin is no real station: it has a name to show but no id, and the
    // position travels separately as ownPin.
    store.dispatch(
      openBookingFlow({ station: { name: strings('Map.customLocation') }, ownPin: pin }),
    );
    setFlag('customLocationFirstTime', true);
    // The pin is stored with the longitude first, so its parts are swapped for this call.
    moveToLocation(pin[1], pin[0], { aboveSheet: true, zoomsIn: true });
  }

  // Ending the first moments here makes the bar shrink at once, even if the rider cancels before
  // the reading time is over. The coordinates are emptied so that the next choice does not begin
  // with the old pin.
  function resetCoords() {
    setIsNew(false);
    store.dispatch(setModeApp(STATION_BASED));
    store.dispatch(setCustomLocationCoords([null, null]));
  }

  const choosingLabel = pin ? 'Map.setLocation' : 'Map.dragPin';
  const label = strings(isChoosing ? choosingLabel : 'Map.customLocation');
  // While choosing, the button waits for a pin and for the map to come to rest, since a position
  // taken in mid-movement would not be the final one. Outside that mode it can always be pressed.
  const isDisabled = isChoosing && (!pin || isMoving);
  return (
    <Animated.View style={[s.bar, { bottom, width: isChoosing || isNew ? 240 : SIZE }, gliding]}>
      {isChoosing && (
        <PressArea
          accessibilityLabel={strings('Label.close')}
          onPress={resetCoords}
          style={s.square}
        >
          <Icon name="close" size={30} color={colors.WHITE} />
        </PressArea>
      )}
      <PressArea
        accessibilityLabel={label}
        disabled={isDisabled}
        onPress={
          isChoosing ? handleBookingDialog : () => store.dispatch(setModeApp(CUSTOM_LOCATION))
        }
        style={[s.main, isChoosing && s.done]}
      >
        {!isChoosing && (
          <View style={s.square}>
            <View style={s.ring}>
              <View style={s.dot} />
            </View>
          </View>
        )}
        <Text numberOfLines={1} style={[s.label, isChoosing && s.centred, isDisabled && s.faded]}>
          {label}
        </Text>
      </PressArea>
    </Animated.View>
  );
}

/**
 * Makes Reanimated glide between the two widths and to a new bottom offset instead of jumping. It
 * stands outside the component, so each render passes the same object.
 */
const gliding = { transitionProperty: 'all', transitionDuration: '350ms' } as const;

/**
 * The bar hides its overflow, which cuts off the label once the width is down to one square. The
 * divider appends two hex digits for opacity to the white, which needs that colour in the
 * six-digit form: 44 is 68 of 255, or about 27%.
 */
const styles = createStyles((colors) => ({
  bar: {
    position: 'absolute',
    start: GUTTER,
    height: SIZE,
    flexDirection: 'row',
    overflow: 'hidden',
    borderRadius: corners.ownPin,
    backgroundColor: colors.ACTIVE_BUTTON,
    ...softShadow,
  },
  main: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  done: { borderStartWidth: 1, borderStartColor: `${colors.WHITE}44` },
  square: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  ring: {
    width: 30,
    height: 30,
    borderRadius: corners.round,
    borderWidth: 1.5,
    borderColor: colors.WHITE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 12, height: 12, borderRadius: corners.round, backgroundColor: colors.WHITE },
  label: { flexShrink: 1, ...textStyles.detail, fontWeight: '600', color: colors.WHITE },
  centred: { flexGrow: 1, textAlign: 'center', ...textStyles.body },
  faded: { opacity: 0.5 },
}));
