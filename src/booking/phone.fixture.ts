/*
 * Helpers for phone tests that act on the booking flow as a rider would, through labels, roles and
 * map pins. The small ones press a single thing; chooseDay and takeAlternative chain them into
 * longer stretches and expect the screen they begin on to be showing already.
 */
import { act, fireEvent, screen, userEvent, within } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { shown } from '@/platform/map/mock';
import { findInReach, press } from '@/testing/press';

export const dayAhead = (count: number) => dayjs().add(count, 'day');

/**
 * Anchored at the start only, so a day's label may go on after the date.
 */
export const pressDay = (count: number) =>
  press(new RegExp(`^${dayAhead(count).format('dddd D MMMM YYYY')}`));

export async function pressStation(id: number) {
  const pins = [...shown.sources.values()].filter((source) =>
    source.id.startsWith('bookingLocation'),
  );
  for (const { features, onPress } of pins) {
    const feature = features.find(({ key }) => key === id);
    if (feature) return act(async () => onPress?.(feature));
  }
  // Fails loudly, since a press that reached no pin would otherwise surface later as a confusing
  // error.
  throw new Error(`The map does not show station ${id}`);
}

/** As a screen reader turns a wheel. */
export async function turn(label: string, steps: number) {
  const nativeEvent = { actionName: steps > 0 ? 'increment' : 'decrement' };
  for (let step = 0; step < Math.abs(steps); step++) {
    // Looked up again for every step, so the action goes to the wheel as the previous step left
    // it.
    const wheel = await screen.findByRole('adjustable', { name: label });
    await fireEvent(wheel, 'accessibilityAction', { nativeEvent });
  }
}

export const pressRole = (role: 'radio' | 'checkbox' | 'tab', name: RegExp) => press(name, role);

/** From the calendar to the vehicles: all of one day, as a personal trip. */
export async function chooseDay(count: number) {
  // The same day is pressed twice, as the start and as the end.
  await pressDay(count);
  await pressDay(count);
  await press('Next step');
  await pressRole('radio', /Personal trip/);
  await press('Next step');
}

export async function inCard(card: string, name: string) {
  const { getByRole } = within(await screen.findByLabelText(card));
  await userEvent.press(await findInReach(() => getByRole('button', { name, disabled: false })));
}

/** From the vehicles to the summary, with another station's van. */
export async function takeAlternative() {
  await inCard('Van', 'Different Location');
  await inCard('DIFFERENT LOCATION', 'Select');
  await screen.findByText('Total:');
}
