/*
 * Shows which permission is missing, with a button to the system's settings. The type comes from
 * the store and picks an entry from a fixed table. The title takes a detour: the page copies it
 * from the store into the route's parameters, where the header's options read it.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { links } from '@/platform/links';
import { selectPermission } from '@/signin/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { type GlyphName, Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink } from '@/ui/theme/ink';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';

/**
 * The keys name texts, which are looked up only on drawing, so the table can be built before any
 * texts have loaded.
 */
interface Permission {
  icon: GlyphName;
  titleKey: string;
  descriptionKey: string;
  /** Names a step that is easily missed in the settings. */
  hintKey?: string;
}

/**
 * The keys must equal the `type` that the store holds for the missing permission. A new permission
 * needs an entry here, or the page has nothing to say about it.
 */
const permissions = new Map<string, Permission>([
  [
    'camera',
    {
      icon: 'camera',
      titleKey: 'PermissionManagement.cameraPermission',
      descriptionKey: 'PermissionManagement.cameraDesc',
    },
  ],
  [
    'location',
    {
      icon: 'map',
      titleKey: 'PermissionManagement.locationPermission',
      descriptionKey: 'PermissionManagement.locationDesc',
      hintKey: 'PermissionManagement.exactLocation',
    },
  ],
]);

/**
 * Adds the route to the shared list of parameters, so that `ScreenProps` knows its name. The
 * parameters may be missing altogether, hence the `?.` on reading them.
 */
declare module '@/core/navigation/params' {
  interface RouteParams {
    PermissionManagement: { headerTitle?: string } | undefined;
  }
}

export function permissionManagementNavigationOptions({
  route,
}: ScreenProps<'PermissionManagement'>): NativeStackNavigationOptions {
  // Closing leads to the map by name, not back to the screen before.
  const onClose = () => NavigationService.navigate('Map');
  return {
    ...pageHeader({ title: route.params?.headerTitle, onClose, gestureEnabled: false }),
    headerShown: true,
  };
}

/** Says which permission is missing and what for, and leads to where it can be granted. */
export function PermissionManagement({ navigation }: ScreenProps<'PermissionManagement'>) {
  // The permission may be set only after this page has opened.
  const { type, headerTitle } = useSelector(selectPermission);
  const { setParams } = navigation;
  // Runs after the first drawing and again when the title changes. Setting the parameters draws
  // the page again, but with an unchanged title the effect does not repeat, so there is no loop.
  useEffect(() => setParams({ headerTitle }), [setParams, headerTitle]);

  const colors = Colors.colors;
  const s = styles(colors);
  // Undefined for a type without an entry. The page then shows only the button.
  const permission = permissions.get(type);
  return (
    <View style={s.screen}>
      <View style={s.content}>
        {permission && (
          <>
            <Icon name={permission.icon} size={48} color={ink(colors)} />
            <Title style={s.title}>{strings(permission.titleKey)}</Title>
            <Text style={s.description}>{strings(permission.descriptionKey)}</Text>
            {permission.hintKey && <Text style={s.description}>{strings(permission.hintKey)}</Text>}
          </>
        )}
      </View>
      <Footer>
        <ButtonSubmit text="Settings" call={() => links.openSettings()} />
      </Footer>
    </View>
  );
}

/**
 * Takes the colours as an argument, so the page passes in the current ones each time it is drawn.
 */
const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  content: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: CARD_GUTTER,
  },
  title: { marginTop: 24, ...textStyles.title, textAlign: 'center' },
  description: {
    marginTop: 12,
    ...textStyles.body,
    textAlign: 'center',
    color: faintInk(colors),
  },
}));
