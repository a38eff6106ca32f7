interface CalendarEvent {
  title: string;
  /** Like "2026-05-01T08:00:00.000Z", in UTC. */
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
