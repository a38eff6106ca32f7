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
  progress: { position: 'absolute', bottom: '12%' },
  logo: { width: 0.7 * width, height: 0.7 * width, marginTop: 10 },
});

/** A start that takes its time must not look frozen; a quick one shows the picture alone. */
export const appearingLate = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDelay: '2s',
  animationDuration: '300ms',
  animationFillMode: 'both',
} as const;
