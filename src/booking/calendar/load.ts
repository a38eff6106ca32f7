/** Phones have it in their bundle, and run it when it is first shown. */
export const loadCalendar = async (): Promise<typeof import('./Calendar')> => require('./Calendar');
