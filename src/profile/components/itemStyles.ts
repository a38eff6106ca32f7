import { StyleSheet } from 'react-native';
import { textStyles } from '@/ui/theme/textStyles';

/** The menu's rows: close enough to look like one list, and high enough to be hit with a thumb. */
export const itemStyles = StyleSheet.create({
  row: { height: 52, marginVertical: 0 },
  text: textStyles.body,
  linkOfCollection: { height: 44, marginVertical: 0, paddingStart: 42 },
  textOfCollection: textStyles.body,
});
