import { type Draft, isDraft, original, type PayloadAction } from '@reduxjs/toolkit';
import { deepEqual, isEmpty } from '../utils/values';

/** What a slice keeps of one remote operation, beside its result. */
export interface Operation {
  inProgress: boolean;
  errors: unknown;
}

/** Before the first request, and after a success. */
export const idle = (): Operation => ({ inProgress: false, errors: {} });

export const idleWith = <Result extends object>(result: Result) => ({ ...idle(), ...result });

export const failed = (errors: unknown): Operation => ({ inProgress: false, errors });

/* A reducer's cases for the operation under a key of its slice. They leave its result alone. */

type Slice<Key extends string> = Record<Key, Partial<Operation>>;

export const begin =
  <Key extends string>(key: Key) =>
  (state: Slice<Key>) => {
    state[key].inProgress = true;
  };

export const end =
  <Key extends string>(key: Key) =>
  (state: Slice<Key>) => {
    Object.assign(state[key], idle());
  };

export const fail =
  <Key extends string>(key: Key) =>
  (state: Slice<Key>, { payload }: PayloadAction<unknown>) => {
    Object.assign(state[key], failed(payload));
  };

/** Returns the held value if the fresh one is equal, so that nothing redraws. */
export function keepEqual<Value>(held: Value, fresh: Value): Value {
  const value = (isDraft(held) ? original(held as Draft<Value>) : held) as Value;
  return deepEqual(value, fresh) ? value : fresh;
}

/** Whether the operation's last run has failed. After a success `errors` is an empty record. */
export const hasFailed = (errors: unknown) =>
  !errors || errors instanceof Error || !isEmpty(errors);
