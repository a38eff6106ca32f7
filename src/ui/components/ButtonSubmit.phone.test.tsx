/*
 * Checks that in dark mode an outlined button's label and its ground never count as equally light,
 * for a pale and a deep main colour.
 */
import { Colors } from '@/core/palette';
import { isLightColor } from '@/core/utils/colours';
import { buttonSubmitStyles } from './ButtonSubmit';

test.each(['#8FD3C5', '#1E4744'])(
  'in dark mode an outlined button can be read with the main colour %s',
  (PRIMARY) => {
    const dark = { ...Colors.colors, COLORMODE: true, BACKGROUND: '#10201E', PRIMARY };
    const { outlined, labelOutlined } = buttonSubmitStyles(dark);
    expect(isLightColor(labelOutlined.color)).not.toBe(isLightColor(outlined.backgroundColor));
  },
);
