/*
 * Draws the banner near the top of the map and, on a press, opens the radar's sheet, asks for the
 * radar again and moves the map to its place. The banner's height and distance from the top follow
 * from the screen's height. The SideColumn context tells how much room there is: the banner
 * becomes narrower beside the column, or disappears when there is too little room for it.
 */
import { useContext } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { height } from '@/core/config';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, inkOn, plainGround } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { SIDE_BUTTON, SideColumn } from '../mapScreen/sideColumn';
import { getActiveRadar, openRadarModal } from '../store/actions';
import { selectActiveRadar } from '../store/selectors';
import { useRadarColor } from './useRadarColor';

const ZOOM = 12.5;
const SHIFT = 0.0138;
/** Points from the top. A press on the banner shows the radar's circle, which has to be visible below it. */
const TOP = 90 + 0.02 * height;
/**
 * On a screen 800 points high the banner is 72 points high and starts at 90 + 16 = 106, so it ends
 * at 178.
 */
const HEIGHT = 0.09 * height;

/** The banner that says that a radar is active. A press opens the radar. */
export function RadarStatusModal() {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const { moveToLocation } = useMapScreen();
  const [radar] = useSelector(selectActiveRadar);
  const color = useRadarColor();
  const { lift, free } = useContext(SideColumn);

  const open = () => {
    dispatch(openRadarModal(true));
    dispatch(getActiveRadar());
    // Takes the radar of the last render, not the answer to the request just sent. The stored
    // point has the longitude first, while moveToLocation wants the latitude first. Without a
    // radar or a position both stay undefined and the map doesn't move.
    const [longitude, latitude] = radar?.position?.coordinates ?? [];
    if (latitude && longitude)
      moveToLocation(latitude, longitude, { aboveSheet: true, zoom: ZOOM, offset: SHIFT });
  };
  // Stands below the hooks, which have to run in the same order on each render. With a height of
  // 800, a free value under 178 leaves no banner.
  if (free < TOP + HEIGHT) return null;
  return (
    <Animated.View style={[s.place, lift > 0 && s.besideColumn, slidingIn]}>
      <PressArea onPress={open} style={s.card}>
        <View style={[s.sign, { backgroundColor: color }]}>
          <Icon name="radar" size={20} color={inkOn(color)} />
        </View>
        <View style={s.texts}>
          <Text style={s.title}>{strings('Radar.modalTitle')}</Text>
          <Text numberOfLines={1} style={s.address}>
            {radar?.address || strings('Radar.activeRadar')}
          </Text>
        </View>
        <Icon name="more-horizontal" size={20} color={color} />
      </PressArea>
    </Animated.View>
  );
}

/**
 * Plays on mounting: the banner fades in while it comes down 120 points to its place.
 */
const slidingIn = {
  animationName: {
    from: { opacity: 0, transform: [{ translateY: -120 }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: '300ms',
  animationTimingFunction: 'ease-out',
} as const;

/**
 * besideColumn follows place in the banner's style list, so its larger end distance wins and
 * leaves room for a side button and 10 points more.
 */
const styles = createStyles((colors) => ({
  place: {
    position: 'absolute',
    top: TOP,
    start: GUTTER,
    end: GUTTER,
  },
  besideColumn: { end: GUTTER + SIDE_BUTTON.across + 10 },
  card: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    borderRadius: corners.card,
    backgroundColor: plainGround(colors),
    ...softShadow,
  },
  sign: {
    width: 0.055 * height,
    height: 0.055 * height,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.sign,
  },
  texts: { flex: 1, alignItems: 'flex-start' },
  title: { ...textStyles.body, fontWeight: '700' },
  address: { color: faintInk(colors) },
}));
