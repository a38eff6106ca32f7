/** The uuid of the tenant that the app is in. */
export const ACTIVE_TENANT = 'activeTenant';
