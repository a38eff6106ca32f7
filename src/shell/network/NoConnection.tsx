/*
 * Waits out a short loss of connection before it lays a panel with a reload button over the map.
 * NoConnection mounts Panel the moment the phone goes offline and removes it on reconnection, so
 * the wait starts afresh with each outage.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { launch } from '@/platform/launch';
import { selectNetInfo } from '@/signin/store/selectors';
import { Overlay } from '@/ui/components/Overlay';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { styles } from './styles';

/** In milliseconds. Short tunnels and a change of network take less. */
const PATIENCE = 5000;

/** Covers the map while the phone is offline. */
export function NoConnection() {
  // Just 'none' counts as offline; a type that isn't known yet shows nothing.
  const isOffline = useSelector((state) => selectNetInfo(state).type === 'none');
  return isOffline ? <Panel /> : null;
}

function Panel() {
  const hasTimedOut = useSelector(({ auth }) => auth.networkRequestError.error);
  const [isDue, setIsDue] = useState(false);

  useEffect(() => {
    // The third argument is handed to setIsDue when the time is up.
    const timer = setTimeout(setIsDue, PATIENCE, true);
    // Back online after 3 seconds, Panel unmounts and the timer is dropped before it fires.
    return () => clearTimeout(timer);
  }, []);

  // The timeout notice goes first, so the two don't overlap. The timer runs on meanwhile, and the
  // panel may appear at once when that flag clears.
  if (!isDue || hasTimedOut) return null;
  const s = styles();
  return (
    <Overlay>
      <View style={s.panel}>
        <Icon name="cloud-off" size={0.15 * width} color={Colors.colors.BLACK_100} />
        <View style={s.panelText}>
          <Text style={s.title}>{strings('Alert.noInternetTitle')}</Text>
          <Text style={s.message}>{strings('Alert.noInternetMessage')}</Text>
        </View>
        <PressArea onPress={launch.restart} hitSlop={2} style={[s.button, s.panelButton]}>
          <Text style={s.buttonText}>Reload</Text>
        </PressArea>
      </View>
    </Overlay>
  );
}
