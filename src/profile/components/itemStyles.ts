import { StyleSheet } from 'react-native';

/** Rows of the menu: close enough to be read as one list, each a safe target for a thumb. */
export const itemStyles = StyleSheet.create({
  row: { height: 52, marginVertical: 0 },
  text: { fontSize: 17 },
  linkOfCollection: { height: 44, marginVertical: 0, paddingStart: 42 },
  textOfCollection: { fontSize: 16 },
});
