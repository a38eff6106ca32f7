/*
 * Lays out a full-height card in two parts: information that takes the free height, and buttons
 * that stay below it. The information is an icon, a headline and a description, joined on request
 * by a picture block that takes a share of the height. The card keeps no state: the flags and
 * texts come from the caller, and presses go straight to the caller's callbacks.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, View } from 'react-native';
import { Colors } from '@/core/palette';
import { Icon } from '../icons/Icon';
import { createStyles } from '../theme/createStyles';
import { ink, softInk } from '../theme/ink';
import { CARD_GUTTER } from '../theme/pageStyles';
import { textStyles } from '../theme/textStyles';
import { ButtonSubmit } from './ButtonSubmit';
import { PressArea } from './PressArea';
import { Text } from './Text';

interface InfoDialogProps {
  /**
   * Without a name no icon is drawn, and the message is centred without it.
   */
  iconName?: string;
  /** Ignored in dark mode. */
  iconColor?: string;
  /**
   * The headline, which screen readers announce as a header.
   */
  text?: string;
  description?: string;
  /**
   * Switches the whole picture block, caption included; `imageText` and `imageSource` have no
   * effect without it.
   */
  hasImage?: boolean;
  imageText?: string;
  /**
   * May be missing while `hasImage` is set: the caption then stands alone in the block.
   */
  imageSource?: ImageSourcePropType;
  /**
   * The main button has no flag of its own and is drawn even if this is missing.
   */
  buttonText?: string;
  buttonOnPress?: () => void;
  /**
   * Adds the second, plain button; its text and callback are ignored otherwise.
   */
  hasTextButton?: boolean;
  textButtonText?: string;
  textButtonOnPress?: () => void;
  /** A dialog that opens over the card. */
  modal?: ReactNode;
}

/** A page-high card that introduces a feature or explains a failure. */
export function InfoDialog({
  iconName,
  iconColor,
  text,
  description,
  hasImage = false,
  imageText,
  imageSource,
  buttonText,
  buttonOnPress,
  hasTextButton = false,
  textButtonText,
  textButtonOnPress,
  modal,
}: InfoDialogProps) {
  // Read at each render, so that the icon and the styles use the same palette.
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={s.card}>
      <View style={s.information}>
        <View style={[s.message, hasImage && s.messageOverPicture]}>
          {iconName && (
            <Icon
              name={iconName}
              size={56}
              color={colors.COLORMODE ? colors.WHITE : (iconColor ?? colors.BLACK)}
            />
          )}
          <Text accessibilityRole="header" style={s.headline}>
            {text}
          </Text>
          <Text style={s.description}>{description}</Text>
        </View>
        {hasImage && (
          <View style={s.pictureBlock}>
            <Text style={s.caption}>{imageText}</Text>
            {imageSource !== undefined && (
              <Image source={imageSource} resizeMode="contain" style={s.picture} />
            )}
          </View>
        )}
      </View>
      <View style={s.buttons}>
        <ButtonSubmit text={buttonText} call={buttonOnPress} />
        {hasTextButton && (
          <PressArea onPress={textButtonOnPress} style={s.textButton}>
            <Text style={s.textButtonText}>{textButtonText}</Text>
          </PressArea>
        )}
      </View>
      {modal}
    </View>
  );
}

/**
 * The message fills the information area alone with `flex: 1`. Over a picture it changes to `flex:
 * 2` against the picture block's 1, so it gets the larger part, and its top padding of 80 pushes
 * the centred words down. The picture is 24 high at full width, and `contain` fits it in without
 * cropping.
 */
const styles = createStyles((colors) => {
  const black = ink(colors);
  return {
    card: { flex: 1, paddingHorizontal: CARD_GUTTER, backgroundColor: colors.BACKGROUND },
    information: { flex: 1 },
    message: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    messageOverPicture: { flex: 2, paddingTop: 80 },
    headline: {
      marginTop: 40,
      ...textStyles.title,
      fontWeight: '700',
      letterSpacing: 1.19,
      textAlign: 'center',
      color: black,
    },
    description: {
      marginTop: 25,
      ...textStyles.body,
      fontWeight: '500',
      textAlign: 'center',
      color: softInk(colors),
    },
    pictureBlock: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    caption: {
      marginBottom: 10,
      ...textStyles.tiny,
      fontWeight: '700',
      textAlign: 'center',
    },
    picture: { width: '100%', height: 24, marginTop: 10 },
    buttons: { paddingBottom: 25 },
    textButton: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
    textButtonText: {
      ...textStyles.body,
      fontWeight: '500',
      letterSpacing: 1.19,
      textAlign: 'center',
      color: black,
    },
  };
});
