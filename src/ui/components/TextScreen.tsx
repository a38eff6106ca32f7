/*
 * Shows the title and text it receives as route parameters, and adds their types to the app's
 * shared route list.
 */
import type { ScreenProps } from '@/core/navigation';
import { Screen } from './Screen';
import { Text } from './Text';

/**
 * Declaration merging: without this entry, `ScreenProps<'TextScreen'>` would not know these
 * parameters.
 */
declare module '@/core/navigation/params' {
  interface RouteParams {
    TextScreen: { title: string; text: string };
  }
}

/** A titled page with one long text. */
export function TextScreen({ route: { params } }: ScreenProps<'TextScreen'>) {
  return (
    <Screen title={params.title} headerLeft="back" padder scrolling safeArea>
      <Text>{params.text}</Text>
    </Screen>
  );
}
