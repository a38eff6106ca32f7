/*
 * Draws one row with a text that fills the width and a switch after it. The row keeps no state:
 * the caller passes `value` and has to store what `onValueChange` reports, or the switch won't
 * stay changed. The text can end in a second part, which becomes pressable if it has an address.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { openExternalURL } from '@/core/utils/addresses';
import { Switch } from '@/ui/components/Switch';
import { Text } from '@/ui/components/Text';
import { TextLink } from '@/ui/components/TextLink';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';

interface SwitchRowProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  /**
   * Joined to `textLink` without a space, on the screen and in the switch's accessibility label,
   * so a space between them must be part of the strings.
   */
  text: string;
  /** Drawn after the text, as a link when there is a `link`. */
  textLink?: string;
  /**
   * If missing or empty, `textLink` is drawn as plain text.
   */
  link?: string;
}

/** A consent with its switch. */
export function SwitchRow({
  value,
  onValueChange,
  text,
  textLink = '',
  link = '',
}: SwitchRowProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={s.row}>
      <Text style={s.text}>
        {text}
        {link ? (
          <TextLink style={s.link} onPress={() => openExternalURL(link)}>
            {textLink}
          </TextLink>
        ) : (
          textLink
        )}
      </Text>
      <Switch
        accessibilityLabel={`${text}${textLink}`}
        value={value}
        onValueChange={onValueChange}
        style={s.switch}
      />
    </View>
  );
}

const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 48, paddingVertical: 6 },
  text: { flex: 1, ...textStyles.detail },
  link: { color: colors.ACTIVE, ...textStyles.detail, fontWeight: '600' },
  switch: { transform: [{ scale: 0.8 }] },
}));
