/*
 * Shows one of two explanations over the map, chosen by the tenant's `showBookingTutorial`
 * setting: the tutorial slides or a single page with a button. Both end in the same confirmation,
 * which is handed the screen's `setFlag` so that it can mark the dialog as seen.
 */
import { StyleSheet, View } from 'react-native';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { TutorialSlides } from '@/tutorials/components/TutorialSlides';
import { InfoDialog } from '@/ui/components/InfoDialog';
import { Overlay } from '@/ui/components/Overlay';
import { useDismissKeys } from '@/ui/components/useDismissKeys';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { confirmModeInfoDialog } from './modeInfo';

/** Explains once how booking at stations works, or shows the tenant's tutorial for it. */
export function ModeInfoDialog() {
  const { setFlag } = useMapScreen();
  const { showBookingTutorial } = useSelector(selectBooking);
  const confirm = () => confirmModeInfoDialog(setFlag);
  // Back and Escape count as having read the explanation, just like the button. If they merely hid
  // it, the dialog would not be recorded as seen.
  const ref = useDismissKeys(true, { onBack: confirm, onEscape: confirm });
  return (
    <Overlay isModal>
      <View ref={ref} style={StyleSheet.absoluteFill}>
        {showBookingTutorial ? (
          <TutorialSlides onClose={confirm} />
        ) : (
          <InfoDialog
            iconName="calendar"
            text={strings('Bookings.modeInfoDialog.headerTitle')}
            description={strings('Bookings.modeInfoDialog.description')}
            buttonText={strings('Bookings.modeInfoDialog.getStarted')}
            buttonOnPress={confirm}
          />
        )}
      </View>
    </Overlay>
  );
}
