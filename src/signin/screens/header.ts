/*
 * Builds the navigation options for the sign-in forms by passing a title key and the ways out to
 * pageHeader and adding the forms' own header style.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { Colors } from '@/core/palette';
import { pageHeader } from '@/ui/components/pageHeader';
import { Theme } from '@/ui/theme/theme';

interface HeaderWays {
  close: () => void;
  back?: () => void;
}

/** The header of every form of signing in and up. */
export function formHeader(
  titleKey: string,
  { close, back }: HeaderWays,
): NativeStackNavigationOptions {
  // The spread comes first, so that the two settings after it win over pageHeader's.
  return {
    ...pageHeader({ title: titleKey, onBack: back, onClose: close }),
    headerShown: true,
    headerStyle: Theme(Colors.colors).headerStyleAuth,
  };
}
