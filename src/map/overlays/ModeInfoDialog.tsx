/*
 * Puts a dialog with a single button over the map and keeps no open state of its own, so it shows
 * for as long as it is mounted. The button, the back key and Escape share one handler, which
 * passes the screen's flag setter to confirmModeInfoDialog, so leaving by each of the three
 * confirms it.
 */
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/texts/strings';
import { InfoDialog } from '@/ui/components/InfoDialog';
import { Overlay } from '@/ui/components/Overlay';
import { useDismissKeys } from '@/ui/components/useDismissKeys';
import { useMapScreen } from '../screens/MapScreenContext';
import { confirmModeInfoDialog } from './modeInfo';

/** Tells once how booking at stations works. */
export function ModeInfoDialog() {
  const { setFlag } = useMapScreen();
  const confirm = () => confirmModeInfoDialog(setFlag);
  const ref = useDismissKeys(true, { onBack: confirm, onEscape: confirm });
  return (
    <Overlay>
      <View ref={ref} style={StyleSheet.absoluteFill}>
        <InfoDialog
          iconName="calendar"
          text={strings('Bookings.modeInfoDialog.headerTitle')}
          description={strings('Bookings.modeInfoDialog.description')}
          buttonText={strings('Bookings.modeInfoDialog.getStarted')}
          buttonOnPress={confirm}
        />
      </View>
    </Overlay>
  );
}
