/*
 * Wraps its children in a rounded, shadowed column that centres them.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { corners } from '../theme/corners';
import { softShadow } from '../theme/shadows';

interface BoxProps {
  /** Also sets the box's background. */
  containerStyles?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card around rows. */
export function Box({ containerStyles, children }: BoxProps) {
  return <View style={[styles.box, containerStyles]}>{children}</View>;
}

/**
 * Used as padding inside the box, not as space around it: the children get 56 less than the box's
 * width.
 */
const BOX_MARGIN = 28;

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderRadius: corners.control,
    paddingHorizontal: BOX_MARGIN,
    marginVertical: 16,
    ...softShadow,
  },
});
