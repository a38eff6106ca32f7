import { getRowDirection, isRtlSet } from '@/core/utils/direction';
import { createStyles } from './createStyles';
import { ink } from './ink';
import { textStyles } from './textStyles';

/** For controls that show their focus in another way: browsers would draw a box around them. */
export const noFocusBox = { outlineStyle: 'solid', outlineWidth: 0 } as const;

/** Entry fields of the sign-in form, the registration steps and the business screens. */
export const stylesForm = createStyles((colors) => {
  const color = ink(colors);
  return {
    inputTextNoBorder: {
      width: '100%',
      ...textStyles.title,
      fontWeight: '400',
      marginBottom: 30,
      color,
    },
    inputCountryText: { height: 60, alignSelf: 'center', zIndex: -1, textAlign: 'left' },
    inputPhonePrefix: { fontWeight: '500', color, paddingRight: isRtlSet() ? 10 : 0 },
    phoneInputScreen: {
      width: 90,
      alignSelf: 'center',
      color,
      flexDirection: getRowDirection(),
    },
  };
});

/** Body text of the same screens. */
export const stylesHeadings = createStyles((colors) => ({
  paragraph: {
    color: colors.COLORMODE ? colors.WHITE : colors.GRAY_700,
    ...textStyles.paragraph,
    fontWeight: '400',
  },
}));
