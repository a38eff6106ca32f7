/*
 * Draws a pair of submit buttons, the cancelling one first and in its white form, and hands each
 * press straight to the caller's callback. It keeps no state of its own, so what happens after a
 * press is up to the caller. `guarded` reaches the confirming button alone.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { profileStyles } from './profileStyles';

interface CancelOrConfirmProps {
  cancelText: string;
  confirmText: string;
  onCancel(): void;
  onConfirm(): void;
  /** Confirming deletes: see `PressArea`. */
  guarded?: boolean;
}

/** Half a small screen is too narrow for the usual letters. */
const label = { fontSize: 16 };

/** Two buttons side by side. */
export function CancelOrConfirm(props: CancelOrConfirmProps) {
  // Read during the render, not at import, so a palette set later counts from the next render on.
  const colors = Colors.colors;
  const s = profileStyles(colors);
  return (
    <View style={s.pair}>
      <View style={s.fill}>
        <ButtonSubmit
          white
          text={props.cancelText}
          call={props.onCancel}
          buttonCustomText={label}
          customButtonWrapperWhiteStyles={{ borderColor: colors.BLACK_500 }}
        />
      </View>
      <View style={s.fill}>
        <ButtonSubmit
          guarded={props.guarded}
          text={props.confirmText}
          call={props.onConfirm}
          buttonCustomText={label}
        />
      </View>
    </View>
  );
}
