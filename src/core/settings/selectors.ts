/*
 * Reads the tenant's settings from `state.auth.settings`. Most selectors come from `entry`, which
 * fixes one key and returns a plain function of the state; the others go one field deeper or
 * choose between two palettes. They hand out the references that the store holds, so an unchanged
 * entry keeps its identity between calls. `selectLooks` builds an array of several inputs and is
 * therefore memoised.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '../store/state';
import { selectBranchCurrency } from '../utils/money';
import type { SettingsDocument } from './types';

/** One entry of the tenant's settings. */
const entry =
  <Key extends keyof SettingsDocument>(key: Key) =>
  (state: RootState): SettingsDocument[Key] =>
    state.auth.settings[key];

export const selectSettingsDocument = (state: RootState) => state.auth.settings;
/**
 * This is loading state rather than a setting. `entry` accepts it because `SettingsDocument` keeps
 * both in one record.
 */
export const selectSettingsInProgress = entry('inProgress');
/**
 * The dot belongs to the key: `payment.methods` is one flat property, not a path into a `payment`
 * object.
 */
export const selectPayment = entry('payment.methods');
export const selectNavigation = entry('navigation');
export const selectBooking = entry('booking');
export const selectErrorhandling = entry('errorhandling');
export const selectPackageSettings = entry('packages');
export const selectMainSettings = entry('app.main');
export const selectMapSettings = entry('map');
export const selectRentalSettings = entry('rental');
export const selectZendeskSetting = entry('zendesk');
export const selectSupportMethods = entry('support.methods');
export const selectPOISettings = entry('poi');
export const selectTutorialSettings = entry('tutorial');
export const selectDockingStationsSettings = entry('dockingStations');
export const selectNewsletterOptionsSetting = entry('user.newsletter.options');
/** The accounts that the tenant offers: memberships and business accounts. */
export const selectSettings = entry('user.accounts');

/**
 * Like the nested reads below, this has no guard: a missing entry throws, while a missing field
 * gives undefined.
 */
export const selectGoogleClientId = (state: RootState) =>
  state.auth.settings['plugins.auth.google'].clientId;
export const selectOneSignalAppId = (state: RootState) =>
  state.auth.settings['plugins.onesignal'].appid;
/**
 * The switch lives in another entry than the app id, so having an id doesn't say that the plugin
 * is on.
 */
export const selectIsOneSignalActive = (state: RootState) =>
  state.auth.settings['plugins.activated'].onesignal;
export const selectSignupFeePaymentSources = (state: RootState) =>
  state.auth.settings.packages.signupFeePaymentSources;
export const selectLocaleTTL = (state: RootState) => state.auth.settings['app.main'].localeTTL;
export const selectShowGrossPrice = (state: RootState) =>
  state.auth.settings.booking.showGrossPrice;
export const selectThemeDarkMode = (state: RootState) => state.auth.settings.theme.darkMode;
export const selectIsInsuranceActiveSettings = (state: RootState) =>
  state.auth.settings['additions.insurance'].active;
export const selectInsuranceButtonWidth = (state: RootState) =>
  state.auth.settings['additions.insurance'].insuranceButtonWidth;

/**
 * Returns one whole palette and never merges the two: with `darkMode` true, a colour that
 * `theme.colors.main.dark` lacks is undefined here, even if the light palette has it.
 */
export const selectColorSettings = (state: RootState) =>
  state.auth.settings[selectThemeDarkMode(state) ? 'theme.colors.main.dark' : 'theme.colors.main'];

/** Returns a new object whenever texts, colours or the format of prices have changed. */
export const selectLooks = createSelector(
  [
    selectColorSettings,
    selectThemeDarkMode,
    selectShowGrossPrice,
    entry('currency'),
    selectBranchCurrency,
    ({ auth }: RootState) => auth.getLocalisation.localisation,
  ],
  (...looks) => looks,
);

/** Takes the settings instead of the state, because the map's layers already have them. */
export const selectMapColorsSettings = (settings: SettingsDocument) =>
  settings[settings.theme.darkMode ? 'theme.colors.map.dark' : 'theme.colors.map'];
