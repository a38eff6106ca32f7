import { type StyleProp, type TextInputProps, type TextStyle, View } from 'react-native';
import { Icon } from '../icons/Icon';
import { TextField } from './TextField';

interface InputProps
  extends Pick<TextInputProps, 'autoCapitalize' | 'autoCorrect' | 'onSubmitEditing'> {
  value?: string;
  onChange?: (text: string) => void;
  /** Called when a finger touches the field, editable or not. */
  press?: () => void;
  editable?: boolean;
  placeholder?: string;
  selectionColor?: string;
  style?: StyleProp<TextStyle>;
  icon?: string;
  iconColor?: string;
}

/** A plain text field of one line. */
export function Input({
  value,
  onChange,
  press,
  editable = true,
  placeholder,
  icon,
  iconColor,
  style,
  ...props
}: InputProps) {
  const field = (
    <TextField
      {...props}
      style={style}
      value={value}
      editable={editable}
      // Called at every touch and mouse press; a field that can't be edited reports no other event.
      onStartShouldSetResponderCapture={() => {
        press?.();
        return false;
      }}
      onChangeText={onChange}
      placeholder={placeholder}
    />
  );
  if (!icon) return field;
  return (
    <View>
      {field}
      <View style={iconPlace}>
        <Icon name={icon} size={20} color={iconColor} />
      </View>
    </View>
  );
}

const iconPlace = {
  position: 'absolute',
  end: 12,
  top: 0,
  bottom: 0,
  justifyContent: 'center',
  pointerEvents: 'none',
} as const;
