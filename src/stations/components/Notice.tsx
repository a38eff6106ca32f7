/*
 * Lays out a full-page message: an icon on a round patch, a centred heading and a fainter
 * paragraph, with an optional button area beneath. The screen component takes the message as its
 * children and puts the footer under them, while the message stretches over the space that is
 * left. Both read the palette from Colors.colors while rendering and keep no state of their own.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { Footer } from '@/ui/components/Footer';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink, patchGround } from '@/ui/theme/ink';
import { CARD_GUTTER, pageStyles } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';

export interface NoticeProps {
  icon: string;
  /**
   * Left out, the icon is drawn in the theme's ink colour.
   */
  iconColor?: string;
  /** Text keys. */
  title: string;
  text: string;
}

/** An instruction for the rider at the vehicle. */
export function Notice({ icon, iconColor, title, text }: NoticeProps) {
  const colors = Colors.colors;
  const s = noticeStyles(colors);
  return (
    <View style={s.notice}>
      <View style={s.disc}>
        <Icon name={icon} size={50} color={iconColor ?? ink(colors)} />
      </View>
      <Title accessibilityRole="header" style={s.title}>
        {strings(title)}
      </Title>
      <Text style={s.text}>{strings(text)}</Text>
    </View>
  );
}

/** A notice above its button. While there is no button, its place stays free. */
export function NoticeScreen({ children, footer }: { children: ReactNode; footer?: ReactNode }) {
  return (
    <View style={pageStyles(Colors.colors).screen}>
      {children}
      <Footer>
        <View style={noticeStyles(Colors.colors).footer}>{footer}</View>
      </Footer>
    </View>
  );
}

/**
 * The percentage in the notice's paddingBottom is reckoned from the parent's width, not its
 * height: on a parent 400 wide it is 60, which lifts the centred content by 30. The footer's
 * minHeight is what holds the button's place.
 */
export const noticeStyles = createStyles((colors) => ({
  notice: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: CARD_GUTTER,
    paddingBottom: '15%',
  },
  disc: {
    width: 112,
    height: 112,
    marginBottom: 24,
    borderRadius: corners.round,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: patchGround(colors),
  },
  title: { ...textStyles.title, textAlign: 'center', marginBottom: 12 },
  text: { ...textStyles.body, textAlign: 'center', color: faintInk(colors) },
  footer: { minHeight: 72 },
}));
