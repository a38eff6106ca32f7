import { buildValues } from '@/platform/buildValues';
import { device } from '@/platform/device';

/** Only the word "false" means false. Every build sets the value. */
export function parseEnvVariableToBool(value: string): boolean {
  return value.toLowerCase() !== 'false';
}

/** What differs between builds and can't wait for the tenant's settings. */
export const profileConfig = {
  tenant: buildValues.TENANT,
  production: parseEnvVariableToBool(buildValues.PRODUCTION),
  /** Ends with its separator: paths are appended directly. */
  deepLinkUrl: buildValues.DEEP_LINK_URL,
  /** Ends with "/". */
  awsPublicAssetsBaseUrl: buildValues.AWS_PUBLIC_ASSETS_BASE_URL,
} as const;

/** The size of the whole screen at the start. It stays the same when the phone is turned. */
export const { width, height } = device.screen;

/** On the smallest phones pages have less space between their parts. */
export const isLowScreen = height < 600;

/** The secure storage's entries for the sign-in tokens, which are always written and removed together. */
export const AUTH_CONFIG = {
  token: 'TOKEN',
  refreshToken: 'REFRESHTOKEN',
  /** Unix seconds as decimal text. */
  expires: 'EXPIRES',
  expiresRefresh: 'EXPIRESREFRESH',
} as const;
