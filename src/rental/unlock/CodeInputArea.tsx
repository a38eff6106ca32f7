/*
 * Draws the controls below the camera's picture and holds no state: the parent owns both flags and
 * gets each press and each change of text. While the keyboard is closed, the torch stands before a
 * button that asks for typing; otherwise a white text field stands before the torch.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { getTextAlign } from '@/core/utils/direction';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { TextField } from '@/ui/components/TextField';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';

interface CodeInputAreaProps {
  /**
   * Chooses the layout. It may be true before the keyboard is up, because the field takes the
   * focus itself when it appears.
   */
  keyboardOpened: boolean;
  isTorchOn: boolean;
  onPressTorch: () => void;
  onPressType: () => void;
  /**
   * There is no button to confirm a code, so the receiver must decide from the text when it is
   * complete.
   */
  onChangeText: (text: string) => void;
}

/** Switches the torch, and takes a typed code. */
export function CodeInputArea(props: CodeInputAreaProps) {
  const { keyboardOpened, isTorchOn } = props;
  const colors = Colors.colors;
  const s = styles(colors);
  // One element serves both layouts. A lit torch is orange at size 28 while the keyboard is
  // closed, but black at size 24 on the white button beside the field. There only aria-checked
  // tells whether it is on.
  const torch = (
    <PressArea
      accessibilityLabel={strings('Camera.torch')}
      accessibilityRole="switch"
      aria-checked={isTorchOn}
      onPress={props.onPressTorch}
      style={[s.control, s.torch, keyboardOpened && s.solid]}
    >
      <Icon
        name="light"
        size={keyboardOpened ? 24 : 28}
        color={keyboardOpened ? colors.BLACK : isTorchOn ? colors.ORANGE_100 : colors.WHITE}
      />
    </PressArea>
  );
  if (!keyboardOpened) {
    return (
      <View style={s.row}>
        {torch}
        <PressArea onPress={props.onPressType} style={[s.control, s.wide]}>
          <Text numberOfLines={1} style={s.label}>
            {strings('Camera.enterCodeLabel')}
          </Text>
        </PressArea>
      </View>
    );
  }
  return (
    <View style={s.row}>
      <TextField
        placeholder={strings('Camera.enterCodePlaceholder')}
        isOnWhite
        autoFocus
        autoCapitalize="characters"
        autoCorrect={false}
        autoComplete="off"
        onChangeText={props.onChangeText}
        style={[s.control, s.wide, s.solid, s.field]}
      />
      {torch}
    </View>
  );
}

/**
 * Order matters where styles are combined: solid comes after control to replace its dark
 * background, and fontWeight follows the spread text style to win over it. The border appends 40
 * as the alpha, about a quarter, so WHITE must be a six-digit hex colour.
 */
const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', gap: 15, paddingHorizontal: 14 },
  control: {
    height: 50,
    borderRadius: corners.control,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.17)',
    // At night the camera's picture is as dark as the buttons.
    borderWidth: 1,
    borderColor: `${colors.WHITE}40`,
  },
  torch: { width: 55 },
  wide: { flex: 1, minWidth: 0 },
  solid: { backgroundColor: colors.WHITE },
  label: { ...textStyles.body, fontWeight: '700', color: colors.WHITE },
  field: {
    paddingHorizontal: 17,
    ...textStyles.body,
    fontWeight: '700',
    color: colors.BLACK,
    textAlign: getTextAlign(),
  },
}));
