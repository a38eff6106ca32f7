import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { pageStyles } from '@/ui/theme/pageStyles';

interface SuccessBottomModalProps {
  /** It has slid out, whatever closed it. */
  onCloseModal(): void;
  iconName?: string;
  title?: string;
  description?: string;
  buttonText?: string;
  backdropOpacity?: number;
}

/** Says thank you; opens as soon as it is drawn. */
export function SuccessBottomModal({
  onCloseModal,
  iconName = 'check',
  title = strings('SuccessModal.title'),
  description = strings('SuccessModal.description'),
  buttonText = strings('SuccessModal.buttonLabel'),
  backdropOpacity = 0.8,
}: SuccessBottomModalProps) {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const [isOpen, setIsOpen] = useState(true);
  return (
    <ModalBottom
      isOpen={isOpen}
      closeModal={onCloseModal}
      accessibilityLabel={title}
      backdropOpacity={backdropOpacity}
      backButtonClose
      hasButton
      buttonText={buttonText}
      buttonOnPress={() => setIsOpen(false)}
    >
      <View style={[s.sheetBody, { alignItems: 'center', gap: 12, paddingBottom: 24 }]}>
        <Icon name={iconName} size={56} color={colors.SUCCESS} />
        <Text accessibilityRole="header" style={s.heading}>
          {title}
        </Text>
        <Text style={s.message}>{description}</Text>
      </View>
    </ModalBottom>
  );
}
