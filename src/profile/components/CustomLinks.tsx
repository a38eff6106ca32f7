/*
 * Draws the tenant's links from the navigation settings: the single ones first, then the
 * collections, whose links appear below their header while it is open. The open collection is
 * remembered by its position in the settings, so one value is enough to keep the others closed.
 * Presses on links, single or in a collection, end in `open`, which chooses between the in-app web
 * view and the external opener.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { CustomLink } from '@/core/settings/defaults';
import { selectNavigation } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { sendEvent } from '@/core/telemetry/analytics';
import { openExternalURL } from '@/core/utils/addresses';
import { checkIsStringValid } from '@/core/utils/text';
import { NavigationItem } from '@/ui/components/NavigationItem';
import { Icon } from '@/ui/icons/Icon';
import { itemStyles } from './itemStyles';

/**
 * Links of a collection are not filtered by `url`, unlike the single ones, so one without an
 * address can be pressed and has to end here without effect.
 */
function open({ url, name, openInWebView }: CustomLink) {
  if (!url) return;
  if (openInWebView) NavigationService.navigate('WebViewFrame', { url, headerTitle: name });
  else openExternalURL(url);
}

/** The tenant's own pages, single or in groups. One group is open at a time. */
export function CustomLinks() {
  // Undefined while all are closed. Hidden collections count too: if the one at 0 is inactive, the
  // first visible header has position 1. Position 0 is a valid open one, so compare with `===` and
  // don't test for truth.
  const [expanded, setExpanded] = useState<number>();
  const { colors } = Colors;
  const { custom_links: links, custom_link_collections: collections } =
    useSelector(selectNavigation);

  const toggle = (position: number, name?: string) => {
    sendEvent('link_collection_shown', { name });
    // With 1 open, a press on 1 gives undefined and closes it, while a press on 2 gives 2, which
    // closes 1 in the same render.
    setExpanded(position === expanded ? undefined : position);
  };

  return (
    <View>
      {links
        .filter(({ name, url, active }) => checkIsStringValid(name) && url && active)
        .map((link) => (
          <NavigationItem
            key={`${link.name} ${link.url}`}
            colors={colors}
            title={link.name}
            onPress={() => open(link)}
            containerStyles={itemStyles.row}
            textStyles={itemStyles.text}
          >
            {link.icon && <Icon name={link.icon} size={24} color={colors.PRIMARY} />}
          </NavigationItem>
        ))}
      {collections.map(
        ({ name, icon, active, links: members = [] }, position) =>
          name &&
          active && (
            <View key={name}>
              <NavigationItem
                colors={colors}
                title={name}
                onPress={() => toggle(position, name)}
                rightIcon={position === expanded ? 'up-arrow' : 'down-arrow'}
                containerStyles={itemStyles.row}
                textStyles={itemStyles.text}
              >
                {icon && <Icon name={icon} size={24} color={colors.PRIMARY} />}
              </NavigationItem>
              {position === expanded &&
                members
                  .filter((link) => link.active && checkIsStringValid(link.name))
                  .map((link) => (
                    <NavigationItem
                      key={`${link.name} ${link.url}`}
                      colors={colors}
                      title={link.name}
                      onPress={() => open(link)}
                      containerStyles={itemStyles.linkOfCollection}
                      textStyles={itemStyles.textOfCollection}
                    />
                  ))}
            </View>
          ),
      )}
    </View>
  );
}
