import { checkIfValueIsHexColor } from '@/core/utils/colours';

/** How the tenant wants one element of the menu; also a divider, which exists only here. */
export interface DrawerElementSetting {
  element?: string;
  index?: number;
  iconName?: string;
  iconColor?: string;
  display?: boolean;
  height?: number;
  color?: string;
}

/** An element in the place and with the icon that the tenant gives it. */
export function adjust<
  Item extends Required<Pick<DrawerElementSetting, 'element' | 'index' | 'iconName' | 'iconColor'>>,
>(item: Item, wishes: readonly DrawerElementSetting[] | null | undefined): Item {
  const wish = wishes?.find(({ element }) => element === item.element);
  if (!wish) return item;
  return {
    ...item,
    index: typeof wish.index === 'number' ? wish.index : item.index,
    iconName: wish.iconName || item.iconName,
    iconColor: checkIfValueIsHexColor(wish.iconColor) ?? item.iconColor,
  };
}
