/*
 * Renders the dialog under both values of the tenant's setting and checks which explanation
 * appears, and that the button leading on from it records the dialog as seen.
 */
import { screen } from '@testing-library/react-native';
import { getAppSettingsByKeySuccess } from '@/core/store/actions';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { ModeInfoDialog } from './ModeInfoDialog';

test.each([
  [false, 'Book your vehicle in advance', 'Get Started'],
  [true, 'Electric Engine', 'Skip'],
])(
  'with showBookingTutorial %s, booking at stations is explained by "%s"',
  async (showBookingTutorial, title, wayOn) => {
    const setFlag = jest.fn();
    await show(<ModeInfoDialog />, {
      actions: [getAppSettingsByKeySuccess([{ key: 'booking', value: { showBookingTutorial } }])],
      mapScreen: { setFlag },
    });
    expect(screen.getByText(title)).toBeOnTheScreen();
    await press(wayOn);
    // Comparing the whole list of calls shows that the flag is set exactly once and that no other
    // flag is touched.
    expect(setFlag.mock.calls).toEqual([['isModeInfoDialogSeen', true]]);
  },
);
