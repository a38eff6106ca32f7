import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ButtonSubmit } from './ButtonSubmit';

type Half = ComponentProps<typeof ButtonSubmit>;

interface ButtonPairProps {
  secondary: Half;
  main: Half;
  /** Replaces the space below the buttons. */
  style?: StyleProp<ViewStyle>;
}

/** Two answers side by side, the outlined one first. */
export const ButtonPair = ({ secondary, main, style = s.room }: ButtonPairProps) => (
  <View style={[s.pair, style]}>
    <ButtonSubmit white {...secondary} buttonCustomContainerStyle={s.half} />
    <ButtonSubmit {...main} buttonCustomContainerStyle={s.half} />
  </View>
);

const s = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
  room: { marginBottom: 15 },
});
