/*
 * Draws one row of the profile, with the field's name as a caption above its value, as a single
 * press area. The mark that holds a leading plus in place is added to the drawn text alone, so the
 * accessibility label keeps the value as it came.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { faintInk } from '@/ui/theme/ink';
import type { ProfileRow } from '../profileRows';
import { profileStyles } from './profileStyles';

/**
 * `icon` serves as a switch here: any name in it brings up the same chevron.
 */
interface EditProfileButtonProps extends Pick<ProfileRow, 'fieldName' | 'value' | 'icon'> {
  disabled: boolean;
  onPress(): void;
}

/** In a right-to-left line the plus of a phone number would move behind its digits. */
const withPlusInFront = (value: string) => value.replace(/^\+/, '\u200e+');

/**
 * An empty value leaves the label at the bare field name, without a trailing colon.
 */
export function EditProfileButton({ fieldName, value, icon, ...press }: EditProfileButtonProps) {
  const colors = Colors.colors;
  const s = profileStyles(colors);
  return (
    <PressArea
      {...press}
      accessibilityLabel={value ? `${fieldName}: ${value}` : fieldName}
      style={[s.row, { minHeight: 64, paddingVertical: 10 }]}
    >
      <View style={[s.fill, { alignItems: 'flex-start', gap: 2 }]}>
        <Text style={s.caption}>{fieldName}</Text>
        <Text style={s.value}>{withPlusInFront(value)}</Text>
      </View>
      {icon && <Icon name={forwardChevron()} size={20} color={faintInk(colors)} />}
    </PressArea>
  );
}
