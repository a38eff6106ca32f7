/** The sample rider with past rides and bookings. */
export const RIDER_WITH_HISTORY = 'hanna@velmora.example';
