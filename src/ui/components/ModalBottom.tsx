import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { Icon } from '../icons/Icon';
import { createStyles } from '../theme/createStyles';
import { faintInk } from '../theme/ink';
import { CARD_GUTTER, GUTTER } from '../theme/pageStyles';
import { textStyles } from '../theme/textStyles';
import { ButtonSubmit } from './ButtonSubmit';
import { PressArea } from './PressArea';
import { Sheet, SheetScrollView } from './Sheet';
import { SheetHandle } from './SheetHandle';
import { Text } from './Text';

/** For the text of controls that end something for good. */
export const ENDING_COLOR = '#FF0604';

interface ModalBottomProps {
  isOpen: boolean;
  /** Called by the close icon and when the sheet has closed, so it may be called twice. */
  closeModal?: () => void;
  children?: ReactNode;
  hasModalIndicator?: boolean;
  customModalIndicatorStyles?: StyleProp<ViewStyle>;
  useCloseIcon?: boolean;
  /** A note above the buttons. */
  buttonSectionText?: string;
  /** For buttons that spend money, start, end or delete (see `PressArea`). */
  guarded?: boolean;
  hasButton?: boolean;
  buttonText?: string;
  buttonOnPress?: () => void;
  buttonDisabled?: boolean;
  buttonInProgress?: boolean;
  customButtonStyle?: StyleProp<ViewStyle>;
  hasTextButton?: boolean;
  textButtonText?: string;
  textButtonOnPress?: () => void;
  /** For a text button that re-activates something (blue) instead of ending it (red). */
  isTextButtonTextActivate?: boolean;
  /** Replaces the sheet's own style. */
  customModalBottomStyle?: StyleProp<ViewStyle>;
  /** Replaces the style around body and buttons. */
  customContainerStyle?: StyleProp<ViewStyle>;
  /** False keeps the sheet within its parent. */
  coverScreen?: boolean;
  backdropOpacity?: number;
  backdropTransparent?: boolean;
  customBackdropColor?: string;
  swipeToClose?: boolean;
  backdropPressToClose?: boolean;
  backButtonClose?: boolean;
  accessibilityLabel?: string;
}

/** The frame of most dialogs: a sheet with a body that scrolls when it must, and its buttons. */
export function ModalBottom({
  isOpen,
  closeModal,
  children,
  hasModalIndicator = true,
  customModalIndicatorStyles,
  useCloseIcon = false,
  buttonSectionText,
  guarded,
  hasButton = false,
  buttonText,
  buttonOnPress,
  buttonDisabled,
  buttonInProgress,
  customButtonStyle,
  hasTextButton = false,
  textButtonText,
  textButtonOnPress,
  isTextButtonTextActivate = false,
  customModalBottomStyle,
  customContainerStyle,
  backdropTransparent = false,
  customBackdropColor,
  ...sheet
}: ModalBottomProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <Sheet
      {...sheet}
      isOpen={isOpen}
      onClose={closeModal}
      style={customModalBottomStyle}
      backdropColor={backdropTransparent ? 'transparent' : customBackdropColor}
    >
      <View style={[s.frame, customContainerStyle ?? s.container]}>
        <SheetScrollView style={s.body} contentContainerStyle={s.bodyContent}>
          {children}
        </SheetScrollView>
        {buttonSectionText ? <Text style={s.note}>{` ${buttonSectionText} `}</Text> : null}
        <View style={customButtonStyle}>
          {hasButton && (
            <ButtonSubmit
              text={buttonText}
              call={buttonOnPress}
              disabled={buttonDisabled}
              inProgress={buttonInProgress}
              guarded={guarded}
            />
          )}
        </View>
        {hasTextButton && (
          <PressArea
            accessibilityLabel={textButtonText}
            guarded={guarded}
            onPress={textButtonOnPress}
            hitSlop={12}
            style={s.textButton}
          >
            <Text style={[s.textButtonText, isTextButtonTextActivate && { color: colors.BLUE }]}>
              {textButtonText}
            </Text>
          </PressArea>
        )}
      </View>
      {hasModalIndicator && <SheetHandle style={customModalIndicatorStyles} />}
      {useCloseIcon && (
        <PressArea
          accessibilityLabel={strings('Label.close')}
          onPress={closeModal}
          hitSlop={8}
          style={s.closeIcon}
        >
          <Icon name="close" size={30} color={faintInk(colors)} />
        </PressArea>
      )}
    </Sheet>
  );
}

const styles = createStyles((colors) => ({
  frame: { flexGrow: 1, flexShrink: 1 },
  container: { paddingHorizontal: CARD_GUTTER, backgroundColor: colors.BACKGROUND },
  body: { flexGrow: 1, flexShrink: 1 },
  bodyContent: { flexGrow: 1, justifyContent: 'space-between' },
  note: {
    marginBottom: 50,
    ...textStyles.caption,
    fontWeight: '500',
    color: colors.COLORMODE ? colors.WHITE : colors.GRAY_700,
  },
  textButton: { alignSelf: 'flex-end', margin: GUTTER, paddingBottom: 10 },
  textButtonText: {
    ...textStyles.body,
    fontWeight: '600',
    color: ENDING_COLOR,
  },
  closeIcon: { position: 'absolute', top: 15, end: GUTTER, zIndex: 1 },
}));
