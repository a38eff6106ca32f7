import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { hasFailed, type Operation } from '@/core/store/operation';
import { strings } from '@/core/texts/strings';
import { Icon } from '../icons/Icon';
import { faintInk } from '../theme/ink';
import { pageStyles } from '../theme/pageStyles';
import { ButtonSubmit } from './ButtonSubmit';
import { Spinner } from './Spinner';
import { Text } from './Text';

/* What stands in the middle of a page or list in place of its content. */

export function Waiting({ size = 30, color = Colors.colors.PRIMARY }) {
  return (
    <View style={s.middle}>
      <Spinner size={size} color={color} />
    </View>
  );
}

interface EmptyProps {
  icon: string;
  iconColor?: string;
  title?: string;
  text: string;
}

/** The backend has answered, and there is nothing. */
export const Empty = (props: EmptyProps) => (
  <View style={s.middle}>
    <Message {...props} />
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
      <Message icon="cloud-off" iconColor={faintInk(Colors.colors)} text={text} />
      <RetryButton onRetry={onRetry} />
    </View>
  );
}

/** For a list without rows: it is called empty only when its `load` has succeeded. */
export function NoRows({ load, onRetry, ...empty }: EmptyProps & RetryProps & { load: Operation }) {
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

function Message({ icon, iconColor = Colors.colors.PRIMARY, title, text }: EmptyProps) {
  const page = pageStyles(Colors.colors);
  return (
    <>
      <Icon name={icon} size={56} color={iconColor} />
      {title && (
        <Text accessibilityRole="header" style={[page.heading, s.title]}>
          {title}
        </Text>
      )}
      <Text style={page.message}>{text}</Text>
    </>
  );
}

const s = StyleSheet.create({
  // Grows but never shrinks: inside a scrolling page it keeps its own height.
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 32 },
  title: { textAlign: 'center' },
  retry: { width: '100%', maxWidth: 256 },
});
