/*
 * Draws a bare page with a title and opens the tenant switch dialog over it at once. The page's
 * only state is whether that dialog is open, and its header options come from a separate function
 * for the navigator.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useState } from 'react';
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { SwitchTenantModal } from '@/signin/tenant/SwitchTenantModal';
import { pageHeader } from '@/ui/components/pageHeader';
import { Title } from '@/ui/components/Title';
import { createStyles } from '@/ui/theme/createStyles';
import { GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';

/**
 * The swipe back is switched off here, while the header's button goes through
 * `NavigationService.back`.
 */
export function debugNavigationOptions(): NativeStackNavigationOptions {
  return pageHeader({
    title: 'Debug.headerTitle',
    onBack: NavigationService.back,
    gestureEnabled: false,
  });
}

/** Reached by its route name only. */
export function Debug() {
  // Starts as true, so the dialog comes with the page. Once closed, nothing here opens it again
  // until the page is mounted anew.
  const [isOpen, setIsOpen] = useState(true);
  const s = styles(Colors.colors);
  return (
    <View style={s.screen}>
      <Title style={s.title}>{strings('Debug.screenTitle')}</Title>
      <SwitchTenantModal isOpen={isOpen} onClose={() => setIsOpen(false)} />
    </View>
  );
}

const styles = createStyles((colors) => ({
  screen: { flex: 1, padding: GUTTER, backgroundColor: colors.BACKGROUND },
  title: textStyles.heading,
}));
