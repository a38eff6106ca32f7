/*
 * Three centred fillers for a step's free space: a spinner, a line of the caller's text, and an
 * error message with a button for another try. They hold no state: the caller decides which one is
 * shown, and the button only calls back to it.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { Button } from '@/ui/booking/Button';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';

/* What stands in the middle of a step in place of its list. */

export const Waiting = () => (
  <View style={s.middle}>
    <Spinner size={30} color={Colors.colors.PRIMARY} />
  </View>
);

export const Notice = ({ text }: { text: string }) => (
  <View style={s.middle}>
    <Text style={s.text}>{text}</Text>
  </View>
);

export const LoadFailed = ({ onRetry }: { onRetry(): void }) => (
  <View style={s.middle}>
    <Text style={s.text}>{strings('Alert.somethingWentWrong')}</Text>
    <Button
      buttonStyle="SECONDARY"
      text={strings('Booking.bookingResultModal.tryAgain')}
      onPress={onRetry}
      style={s.button}
    />
  </View>
);

/**
 * With flex: 1 the block takes the height that its parent leaves free, so it centres vertically
 * only in a parent with height to spare.
 */
const s = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 32 },
  text: { fontSize: 17, lineHeight: 24, textAlign: 'center' },
  button: { minWidth: 180 },
});
