import { getCalendars, getDefaultCalendarSync, requestCalendarPermissions } from 'expo-calendar';
import { Platform } from 'react-native';
import type { DeviceCalendar } from './types';

export const deviceCalendar: DeviceCalendar = {
  async offerEvent(event) {
    // Android knows no write-only permission: it asks for reading and writing, and grants only both.
    const { granted } = await requestCalendarPermissions(true);
    if (!granted) return;
    const calendar =
      Platform.OS === 'ios'
        ? getDefaultCalendarSync()
        : (await getCalendars()).find(
            (each) => 'allowsModifications' in each && each.allowsModifications,
          );
    await calendar?.addEventWithForm(event);
  },
};
