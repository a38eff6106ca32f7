import type { SettingsEntry } from '../store/actions';
import { isUnsafeKey } from '../utils/unsafeKeys';
import { deepEqual, isRecord } from '../utils/values';
import { settingsDefaults } from './defaults';
import type { SettingsDocument } from './types';

type Json = Record<string, unknown>;

/** Fields of the loader beside the settings: no answer may write them. */
const OWN_FIELDS = new Set(['inProgress', 'errors']);

const recordOr = (value: unknown): Json => (isRecord(value) ? value : {});

/** Screens count on the default's kind. Among texts, numbers and switches, backends send one for the other. */
function isOfItsKind(value: unknown, builtIn: unknown): boolean {
  if (Array.isArray(builtIn)) return Array.isArray(value);
  if (isRecord(builtIn)) return isRecord(value);
  if (builtIn === undefined || builtIn === null) return true;
  return !Array.isArray(value) && !isRecord(value);
}

/** Objects merge at any depth; lists and everything else replace. Neither side is changed. */
function mergeDeep(held: Json, incoming: Json, defaults: Json): Json {
  const merged: Json = { ...held };
  for (const [field, value] of Object.entries(incoming)) {
    if (isUnsafeKey(field) || !isOfItsKind(value, defaults[field])) continue;
    merged[field] = isRecord(value)
      ? mergeDeep(recordOr(merged[field]), value, recordOr(defaults[field]))
      : value;
  }
  return merged;
}

/** Lays the tenant's answer over the held document; what it does not name stays. */
export function mergeSettings(held: SettingsDocument, answer: SettingsEntry[]): SettingsDocument {
  const document: Json = { ...held };
  const defaults: Json = settingsDefaults();
  for (const [key, value] of new Map(answer.map((entry) => [entry.key, entry.value]))) {
    if (isUnsafeKey(key) || OWN_FIELDS.has(key)) continue;
    const current = document[key];
    const merged = mergeDeep(recordOr(current), recordOr(value), recordOr(defaults[key]));
    // Loaded at every return to the app: screens redraw only for what has changed.
    if (!deepEqual(merged, current)) document[key] = merged;
  }
  return document as unknown as SettingsDocument;
}
