import { getCalendars, getDefaultCalendarSync, requestCalendarPermissions } from 'expo-calendar';
import { Platform } from 'react-native';
import type { DeviceCalendar } from './types';

const offerEvent: DeviceCalendar['offerEvent'] = async (event) => {
  // `true` asks only for writing. Android has no such permission, so it asks for reading and writing, and needs both.
  const { granted } = await requestCalendarPermissions(true);
  if (!granted) return;
  const calendar =
    Platform.OS === 'ios'
      ? getDefaultCalendarSync()
      : (await getCalendars()).find(
          (each) => 'allowsModifications' in each && each.allowsModifications,
        );
  await calendar?.addEventWithForm(event);
};

export const deviceCalendar: DeviceCalendar = { offerEvent };
