/*
 * Shows a small banner with a close button while the network is rated '2g'. It needs no timer and
 * writes nothing to the store: the rating comes from there, and the dismissal is local state.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { staticColors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectNetInfo } from '@/signin/store/selectors';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { faintInk, inkOn } from '@/ui/theme/ink';
import { styles } from './styles';

/** Says that the network is slow, until the rider closes it. */
export function SlowNetwork() {
  const { effectiveType } = useSelector(selectNetInfo);
  // Stays set for as long as the component is mounted, so a network that recovers and slows down
  // again doesn't bring the banner back.
  const [isDismissed, setIsDismissed] = useState(false);
  // A missing rating is treated like a fast network.
  if (isDismissed || effectiveType !== '2g') return null;
  const s = styles();
  // With 'box-none' the banner's empty area lets touches through to what lies below, while the
  // card and its close button still receive them.
  return (
    <View style={[s.banner, { pointerEvents: 'box-none' }]}>
      <View style={s.card}>
        <View style={s.warning}>
          <Icon name="danger" size={22} color={inkOn(staticColors.ORANGE_100)} />
        </View>
        <View style={s.bannerText}>
          <Text style={s.bannerTitle}>{strings('Alert.slowInternetConnectionTitle')}</Text>
          <Text style={s.bannerMessage}>{strings('Alert.slowInternetConnectionMessage')}</Text>
        </View>
        <PressArea
          accessibilityLabel={strings('Label.close')}
          onPress={() => setIsDismissed(true)}
          style={s.dismiss}
        >
          <Icon name="x" size={24} color={faintInk(staticColors)} />
        </PressArea>
      </View>
    </View>
  );
}
