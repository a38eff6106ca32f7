/*
 * Shows an icon, a title, a text and one button in a bottom modal that manages its own visibility.
 * Pressing the button only sets `isOpen` to false; the modal then slides out and calls
 * `onCloseModal`, upon which the parent can stop drawing it.
 */
import { useState } from 'react';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { IconMessage } from '@/ui/components/IconMessage';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { pageStyles } from '@/ui/theme/pageStyles';

interface SuccessBottomModalProps {
  /** Called when it has slid out. */
  onCloseModal(): void;
  iconName?: string;
  title?: string;
  description?: string;
  buttonText?: string;
  backdropOpacity?: number;
}

/** Thanks for a purchase. Opens as soon as it is drawn. */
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
  // Starts open and is never set back to true, so a second message needs a newly mounted
  // component. Calling `onCloseModal` straight from the button would cut off the slide-out.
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
      <IconMessage
        icon={iconName}
        iconColor={colors.SUCCESS}
        title={title}
        text={description}
        style={s.result}
      />
    </ModalBottom>
  );
}
