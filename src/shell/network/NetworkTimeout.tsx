/*
 * Turns one flag in the store into a sheet over the map that offers a reload and, if there is a
 * support number, a call. NetworkTimeout is just the switch: it mounts Notice when the flag is set
 * and removes it when the flag clears, so a later notice starts with its buttons and not with the
 * call. Notice keeps that choice in its state and passes the sheet's height on, while CallOverlay
 * works from its props alone.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { height, width } from '@/core/config';
import { Colors } from '@/core/palette';
import { selectSupportMethods } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { callPhone } from '@/core/utils/addresses';
import { useStationSheet } from '@/map/mapScreen/useStationSheet';
import { launch } from '@/platform/launch';
import { Overlay } from '@/ui/components/Overlay';
import { PressArea } from '@/ui/components/PressArea';
import { Sheet } from '@/ui/components/Sheet';
import { SheetHandle } from '@/ui/components/SheetHandle';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { styles } from './styles';

/**
 * Shown when a request about a ride got no answer in time, so that nobody knows whether it has worked. The notice goes
 * once a refresh of the ride is answered.
 */
export function NetworkTimeout() {
  // Keeping the other hooks in Notice means that they run only while there is something to show.
  const hasTimedOut = useSelector(({ auth }) => auth.networkRequestError.error);
  return hasTimedOut ? <Notice /> : null;
}

/** The map can be used beside it, and a swipe shows the ride below. */
function Notice() {
  // Without a number, or with an empty one, the support button and the call overlay are left out
  // and the reload remains.
  const phone = useSelector(selectSupportMethods).phone;
  // While this is true, the sheet's buttons are hidden but stay mounted. Cancel sets it back;
  // starting a call doesn't, so the overlay stays until the rider cancels or the notice goes.
  const [isCalling, setIsCalling] = useState(false);
  // Receives the height that the sheet reports, and 0 when it closes, so that no space stays
  // reserved for it.
  const reportHeight = useStationSheet();
  const s = styles();
  // The stop is half of the screen's height but at least 350. A height of 600 gives 350 instead of
  // 300, and one of 844 gives 422.
  return (
    <>
      <Sheet
        isOpen
        // On a small screen, half of the height would cut off the last button.
        stops={[Math.max(0.5 * height, 350)]}
        style={s.sheet}
        onHeight={reportHeight}
        onClose={() => reportHeight(0)}
        coverScreen={false}
        hasBackdrop={false}
      >
        <SheetHandle />
        <View style={s.sheetContent}>
          <Icon
            name="cloud-off"
            size={0.15 * width}
            color={Colors.colors.BLACK_100}
            style={s.sheetIcon}
          />
          <View style={s.sheetText}>
            <Text style={s.title}>{strings('Alert.networkTimeoutTitle')}</Text>
            <Text style={s.message}>{strings('Alert.networkTimeoutMessage')}</Text>
          </View>
          {/* The buttons for the call are in the same place. */}
          <View style={isCalling && s.hidden}>
            <PressArea onPress={launch.restart} hitSlop={2} style={[s.button, s.sheetButton]}>
              <Text style={s.buttonText}>{strings('Alert.reload')}</Text>
            </PressArea>
            {phone ? (
              <PressArea
                onPress={() => setIsCalling(true)}
                hitSlop={2}
                style={[s.button, s.sheetButton, s.support]}
              >
                <Text style={[s.buttonText, s.supportText]}>{strings('Alert.support')}</Text>
              </PressArea>
            ) : null}
          </View>
        </View>
      </Sheet>
      {isCalling && phone ? (
        <CallOverlay phone={phone} onCancel={() => setIsCalling(false)} />
      ) : null}
    </>
  );
}

/**
 * Notice renders this only with a number that isn't empty, so phone needs no check here. The label
 * joins the text and the number without a space, so a gap between them has to be part of the text.
 */
function CallOverlay({ phone, onCancel }: { phone: string; onCancel: () => void }) {
  const s = styles();
  return (
    <Overlay>
      <View style={s.veil}>
        <View style={s.callCell}>
          <PressArea
            onPress={() => callPhone(phone, strings('Alert.supportError'))}
            style={s.callButton}
          >
            <View style={s.callIcon}>
              <Icon name="phone-fill" size={20} color={Colors.colors.WHITE} />
            </View>
            <Text style={s.callText}>{`${strings('Alert.call')}${phone}`}</Text>
          </PressArea>
        </View>
        <View style={s.callCell}>
          <PressArea onPress={onCancel} style={s.callButton}>
            <Text style={s.callText}>{strings('Alert.cancel')}</Text>
          </PressArea>
        </View>
      </View>
    </Overlay>
  );
}
