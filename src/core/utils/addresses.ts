import { links } from '@/platform/links';
import { isUnsafeKey } from './unsafeKeys';

/** Schemes that run code, reach into the device or start other apps with data of their choice. */
const FORBIDDEN = /^(?:javascript|data|file|content|blob|intent):/i;

/**
 * Whether an address from outside (tenant, backend, notice, scanned code) may be opened. Browsers
 * skip blanks and control characters inside a scheme, so they don't count here either.
 */
export function isOpenable(url: string): boolean {
  const visible = Array.from(url).filter((character) => character > ' ');
  const address = visible.join('').trim();
  return address !== '' && !FORBIDDEN.test(address);
}

/**
 * Hands an address to the system. False if that isn't allowed or fails, for example because a browser blocks the new
 * tab.
 */
export async function openExternalURL(url: string): Promise<false | undefined> {
  if (!isOpenable(url)) return false;
  try {
    // Some systems say no but can open it all the same, so only an error counts.
    await links.canOpen(url);
    await links.open(url);
  } catch {
    return false;
  }
  return undefined;
}

/** Keeps the star and hash of dialling codes. In an address, the hash has to be escaped. */
export const phoneAddress = (phone: string) =>
  `tel:${phone.replace(/[^\d+*#]/g, '').replaceAll('#', '%23')}`;

/** Opens the dialler. If there is none, logs the complaint. */
export async function callPhone(phone: string, complaint: string): Promise<void> {
  try {
    await links.open(phoneAddress(phone));
  } catch (error) {
    console.log(complaint, error);
  }
}

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** The query's parameters; one without a value gets `missing`. */
export function getUrlParams(url: string, missing = ''): Record<string, string> {
  const parameters = new Map<string, string>();
  for (const piece of url.split('?')[1]?.split('&') ?? []) {
    const [name = '', value = ''] = piece.split('=').map(decode);
    if (name && !isUnsafeKey(name)) parameters.set(name, value || missing);
  }
  return Object.fromEntries(parameters);
}

/** The street of an address that is written on one line. */
export const getAddressStreet = (address: string) => address.split(',', 1)[0] ?? '';
