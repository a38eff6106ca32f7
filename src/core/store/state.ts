import type { Customer } from '../records/customer';
import type { SettingsDocument } from '../settings/types';

/** What core reads of the application's state. The slices' own types hold the rest. */
export interface CoreState {
  auth: SettingsRoot['auth'] & {
    appLoaded: boolean;
    isAuthorized: boolean;
    isInitialRouteHandled: boolean;
    isAlertOpen: boolean;
    alertErrorStatus: number | string;
    getCustomer: { inProgress: boolean; customer: Customer };
  };
  map: {
    isEnabledLocation: boolean;
    setPosition: { position: string };
    getActiveRental: { rental?: { id?: number } | null };
  };
}

export interface SettingsRoot {
  auth: { settings: SettingsDocument };
}
