/*
 * Styles the splash picture, either over the whole screen or as a centred square of 70% of
 * `width`.
 */
import { StyleSheet } from 'react-native';
import { width } from '@/core/config';
import { SPLASH_SCREEN } from '@/ui/theme/theme';

export const styles = StyleSheet.create({
  container: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SPLASH_SCREEN.splashBackground,
  },
  background: { width: '100%', height: '100%' },
  logo: { width: 0.7 * width, height: 0.7 * width, marginTop: 10 },
});
