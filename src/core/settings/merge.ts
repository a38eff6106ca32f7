import type { SettingsEntry } from '../store/actions';
import { isUnsafeKey } from '../utils/unsafeKeys';
import { deepEqual } from '../utils/values';
import type { SettingsDocument } from './types';

type Json = Record<string, unknown>;

const isRecord = (value: unknown): value is Json =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Fields of the loader beside the settings: no answer may write them. */
const OWN_FIELDS = new Set(['inProgress', 'errors']);

/** Objects merge at any depth; lists and everything else replace. Neither side is changed. */
function mergeDeep(held: Json, incoming: Json): Json {
  const merged: Json = { ...held };
  for (const [field, value] of Object.entries(incoming)) {
    if (isUnsafeKey(field)) continue;
    const current = merged[field];
    merged[field] = isRecord(value) ? mergeDeep(isRecord(current) ? current : {}, value) : value;
  }
  return merged;
}

/** Lays the tenant's answer over the held document; what it does not name stays. */
export function mergeSettings(held: SettingsDocument, answer: SettingsEntry[]): SettingsDocument {
  const document: Json = { ...held };
  for (const [key, value] of new Map(answer.map((entry) => [entry.key, entry.value]))) {
    if (isUnsafeKey(key) || OWN_FIELDS.has(key)) continue;
    const current = document[key];
    const merged = mergeDeep(isRecord(current) ? current : {}, isRecord(value) ? value : {});
    // Loaded at every return to the app: screens redraw only for what has changed.
    if (!deepEqual(merged, current)) document[key] = merged;
  }
  return document as unknown as SettingsDocument;
}
