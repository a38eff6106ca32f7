interface CalendarEvent {
  title: string;
  /** UTC with milliseconds. */
  startDate: string;
  endDate: string;
}

export interface DeviceCalendar {
  /**
   * Asks for the permission and opens the device's dialog for a new event. Without the permission, or without a
   * calendar, nothing opens.
   */
  offerEvent(event: CalendarEvent): Promise<void>;
}
