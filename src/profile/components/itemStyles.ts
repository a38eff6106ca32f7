import { StyleSheet } from 'react-native';
import { textStyles } from '@/ui/theme/textStyles';

/** Rows of the menu: close enough to be read as one list, each a safe target for a thumb. */
export const itemStyles = StyleSheet.create({
  row: { height: 52, marginVertical: 0 },
  text: textStyles.body,
  linkOfCollection: { height: 44, marginVertical: 0, paddingStart: 42 },
  textOfCollection: textStyles.body,
});
