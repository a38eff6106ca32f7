import type { DrawerElementSetting } from '@/core/settings/defaults';
import { checkIfValueIsHexColor } from '@/core/utils/colours';

/** The element with the position and icon that the tenant's settings give it. */
export function adjust<
  Item extends Required<Pick<DrawerElementSetting, 'element' | 'index' | 'iconName' | 'iconColor'>>,
>(item: Item, wishes: readonly DrawerElementSetting[]): Item {
  const wish = wishes.find(({ element }) => element === item.element);
  if (!wish) return item;
  return {
    ...item,
    index: wish.index ?? item.index,
    iconName: wish.iconName || item.iconName,
    iconColor: checkIfValueIsHexColor(wish.iconColor) ?? item.iconColor,
  };
}
