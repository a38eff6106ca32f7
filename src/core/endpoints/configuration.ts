import { network } from '../client/network';
import type { BranchResolution } from '../records/branch';
import type { UserEventType, WalletBalance } from '../records/customer';
import type { TutorialDefinition } from '../records/tutorial';
import { settingsKeys } from '../settings/keys';
import type { SettingsEntry } from '../store/actions';
import type { BackendTexts } from '../texts/types';
import { path } from './path';

export const getAppSettingsByKeyApi = () =>
  network.get<SettingsEntry[]>(`/settings?branchIds=&keys=${settingsKeys.join(',')}`);

export const getLocalisationApi = async (locale: string) =>
  network.get<BackendTexts>(path`/resources/messages?locale=${locale}`);

export const getTutorialsApi = () => network.get<TutorialDefinition[]>('/tutorials');

export const newUserEventApi = async ({ type }: { type: UserEventType }) =>
  network.post(path`/userevents?type=${type}`);

export const postOneSignalTokenApi = (device: { deviceId: string }) =>
  network.post('/onesignal/session', device);

/** Finds the branches near the rider, whose position is in the headers of every request. */
export const getBranchResolverApi = () => network.get<BranchResolution | ''>('/branches/resolve');

export const getBranchBalanceApi = (query: { branchId: number }) =>
  network.get<WalletBalance[]>('/balances', query);
