/*
 * Draws the banner alone for the same pick-up in two modes. While free floating no sheet covers
 * it, so the banner must speak; at stations a sheet does, and the banner must stay away.
 */
import { screen } from '@testing-library/react-native';
import type { Booking } from '@/core/records/booking';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { TopBanner } from './TopBanner';

test.each([
  ['FREE_FLOATING', 1],
  ['STATION_BASED', 0],
])(
  'a pick-up is shown once, by its own sheet or else by the banner: %s',
  async (appMode, banners) => {
    const state = freshState();
    const booking = { id: 1, state: 'APPROVED', startTime: '2031-01-10T10:00:00Z' } as Booking;
    Object.assign(state.map, { appMode, stateBooking: booking.state });
    state.map.activeBooking.booking = booking;
    // Without this there is no pick-up to announce in either mode.
    state.map.pickUp.inProgress = true;
    await show(<TopBanner />, { state });
    expect(screen.queryAllByText('Your vehicle is being made ready.')).toHaveLength(banners);
  },
);
