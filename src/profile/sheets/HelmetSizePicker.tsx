import { useRef, useState } from 'react';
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
  /** Where the wheel stands at each opening. */
  size: string;
  onConfirm(size: string): void;
  onClose(): void;
}

export function HelmetSizePicker({ isOpen, size, onConfirm, onClose }: HelmetSizePickerProps) {
  const s = profileStyles(Colors.colors);
  const [turnedTo, setTurnedTo] = useState<string>();
  const shown = turnedTo ?? size;
  // The wheel reports its choice only once it rests, and the rider may be quicker.
  const passing = useRef<string>(undefined);
  const close = () => {
    passing.current = undefined;
    setTurnedTo(undefined);
    onClose();
  };
  const turn = (turned: string) => {
    passing.current = undefined;
    setTurnedTo(turned);
  };
  const confirm = () => {
    onConfirm(passing.current ?? shown);
    close();
  };
  return (
    <ModalBottom isOpen={isOpen} closeModal={close}>
      <View style={s.wheel}>
        <WheelPicker<string>
          items={SIZES}
          value={shown}
          onChange={turn}
          onPass={(passed) => {
            passing.current = passed;
          }}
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
