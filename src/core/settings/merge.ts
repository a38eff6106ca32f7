import type { SettingsEntry } from '../store/actions';
import { isUnsafeKey } from '../utils/unsafeKeys';
import { deepEqual, isRecord } from '../utils/values';
import { entryKinds, settingsDefaults, switchedOff } from './defaults';
import type { Settings } from './types';

type Json = Record<string, unknown>;

/** The loader's own fields beside the settings: no answer may write them. */
const OWN_FIELDS = new Set(['inProgress', 'errors']);

const SWITCHES = new Map([
  ['true', true],
  ['1', true],
  ['false', false],
  ['0', false],
]);

const recordOr = (value: unknown): Json => (isRecord(value) ? value : {});

/** Converts a text, number or switch to the type of the built-in value. Undefined if that isn't possible. */
function plainInKindOf(builtIn: unknown, sent: unknown): unknown {
  if (typeof builtIn === 'boolean') return SWITCHES.get(String(sent).toLowerCase());
  if (typeof builtIn === 'number') {
    const number = typeof sent === 'string' && sent.trim() ? Number(sent) : sent;
    return Number.isFinite(number) ? number : undefined;
  }
  return ['string', 'number'].includes(typeof sent) ? String(sent) : undefined;
}

/**
 * Converts a sent value to the type of the built-in one, because backends send numbers for texts and the other way
 * round. Undefined means that the held value stays.
 */
function inKindOf(builtIn: unknown, sent: unknown, held?: unknown, name = ''): unknown {
  if (sent === null) return typeof builtIn === 'boolean' ? false : undefined;
  if (Array.isArray(builtIn)) {
    if (!Array.isArray(sent)) return undefined;
    const kind = builtIn[0] ?? entryKinds[name];
    return sent.map((entry) => inKindOf(kind, entry)).filter((entry) => entry !== undefined);
  }
  if (builtIn === undefined && !isRecord(sent)) return sent;
  if (builtIn !== undefined && !isRecord(builtIn)) return plainInKindOf(builtIn, sent);
  return isRecord(sent) ? mergeDeep(recordOr(held), sent, recordOr(builtIn), name) : undefined;
}

/** Merges objects at any depth, and replaces lists and everything else. Neither argument is changed. */
export function mergeDeep(held: Json, incoming: Json, defaults: Json, name = ''): Json {
  const merged: Json = { ...held };
  for (const [field, value] of Object.entries(incoming)) {
    if (isUnsafeKey(field)) continue;
    const isOff = value === null || value === false;
    const sent = isOff ? (switchedOff.get(field) ?? value) : value;
    const whole = inKindOf(defaults[field] ?? entryKinds[name], sent, merged[field], field);
    if (whole !== undefined) merged[field] = whole;
  }
  return merged;
}

/** Merges the tenant's answer into the held settings. What it doesn't name stays. */
export function mergeSettings<Document extends Settings>(
  held: Document,
  answer: SettingsEntry[],
): Document {
  const document: Json = { ...held };
  const defaults: Json = settingsDefaults();
  for (const [key, value] of new Map(answer.map((entry) => [entry.key, entry.value]))) {
    if (isUnsafeKey(key) || OWN_FIELDS.has(key) || !isRecord(value)) continue;
    const current = document[key];
    const merged = mergeDeep(recordOr(current), value, recordOr(defaults[key]), key);
    // Settings load at every return to the app. An unchanged entry keeps its object, so that nothing redraws.
    if (!deepEqual(merged, current)) document[key] = merged;
  }
  return document as Document;
}
