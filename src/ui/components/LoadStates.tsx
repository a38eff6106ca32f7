import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { hasFailed, type Operation } from '@/core/store/operation';
import { strings } from '@/core/texts/strings';
import { faintInk } from '../theme/ink';
import { CARD_GUTTER } from '../theme/pageStyles';
import { ButtonSubmit } from './ButtonSubmit';
import { IconMessage, type IconMessageProps } from './IconMessage';
import { Spinner } from './Spinner';

/* These are shown in the middle of a page or list, instead of its content. */

export function Waiting({ size = 30, color = Colors.colors.PRIMARY }) {
  return (
    <View style={s.middle}>
      <Spinner size={size} color={color} />
    </View>
  );
}

/** For a page or list that has loaded, but has no entries. */
export const Empty = (props: IconMessageProps) => (
  <View style={s.middle}>
    <IconMessage {...props} />
  </View>
);

interface RetryProps {
  onRetry(): void;
}

export function LoadFailed({
  onRetry,
  text = strings('Alert.somethingWentWrong'),
}: RetryProps & { text?: string }) {
  return (
    <View style={s.middle}>
      <IconMessage icon="cloud-off" iconColor={faintInk(Colors.colors)} text={text} />
      <RetryButton onRetry={onRetry} />
    </View>
  );
}

/** For a list without rows. Says that the list is empty only if its `load` has succeeded. */
export function NoRows({
  load,
  onRetry,
  ...empty
}: IconMessageProps & RetryProps & { load: Operation }) {
  if (load.inProgress) return <Waiting />;
  return hasFailed(load.errors) ? <LoadFailed onRetry={onRetry} /> : <Empty {...empty} />;
}

export const RetryButton = ({ onRetry }: RetryProps) => (
  <ButtonSubmit
    white
    text={strings('Booking.bookingResultModal.tryAgain')}
    call={() => onRetry()}
    buttonCustomContainerStyle={s.retry}
  />
);

const s = StyleSheet.create({
  // Grows but never shrinks: inside a scrolling page it keeps its own height.
  middle: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: CARD_GUTTER,
  },
  retry: { width: '100%', maxWidth: 256 },
});
