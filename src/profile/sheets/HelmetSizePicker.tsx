/*
 * Lets the rider turn a wheel between three sizes and hands the result to the owner on
 * confirmation. Until then the choice lives only in this component, so cancelling leaves the
 * owner's `size` untouched.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ButtonPair } from '@/ui/components/ButtonPair';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { WheelPicker } from '@/ui/components/WheelPicker';
import { profileStyles } from '../components/profileStyles';

const SIZES = ['M', 'L', 'XL'].map((size) => ({ value: size, label: size }));

interface HelmetSizePickerProps {
  isOpen: boolean;
  /** The size at which the wheel opens. */
  size: string;
  onConfirm(size: string): void;
  onClose(): void;
}

export function HelmetSizePicker({ isOpen, size, onConfirm, onClose }: HelmetSizePickerProps) {
  const s = profileStyles(Colors.colors);
  // Undefined until the wheel is turned, so that `shown` follows the owner's `size`. After a turn,
  // the rider's choice wins even if `size` changes.
  const [turnedTo, setTurnedTo] = useState<string>();
  const shown = turnedTo ?? size;
  const close = () => {
    // Forgets an unconfirmed turn: with `size` 'M', a wheel turned to 'XL' and cancelled shows 'M'
    // again.
    setTurnedTo(undefined);
    onClose();
  };
  const confirm = () => {
    // The owner gets the size first and then `onClose` as well.
    onConfirm(shown);
    close();
  };
  return (
    <ModalBottom isOpen={isOpen} closeModal={close}>
      <View style={s.wheel}>
        <WheelPicker<string>
          items={SIZES}
          value={shown}
          onChange={setTurnedTo}
          accessibilityLabel={strings('Profile.helmetSize')}
        />
      </View>
      <ButtonPair
        secondary={{ text: strings('Profile.helmetCancel'), call: close }}
        main={{ text: strings('Profile.helmetConfirm'), call: confirm }}
      />
    </ModalBottom>
  );
}
