import {
  type ActionReducerMapBuilder,
  type Draft,
  isDraft,
  original,
  type PayloadAction,
} from '@reduxjs/toolkit';
import { failed } from '@/core/store/operation';
import { deepEqual } from '@/core/utils/values';
import type { MapState } from '../state';

export type MapCases = ActionReducerMapBuilder<MapState>;

interface Entry {
  inProgress?: boolean;
  errors?: unknown;
}

/** Names of the slice's entries that follow one remote operation. */
type EntryName = {
  [Name in keyof MapState]: MapState[Name] extends Entry ? Name : never;
}[keyof MapState];

/** The request starts the entry's progress, the failure ends it and is kept. */
export function follow(
  cases: MapCases,
  name: EntryName,
  request: { type: string },
  fail: { type: string },
) {
  cases
    .addCase(request.type, (state) => {
      (state[name] as Entry).inProgress = true;
    })
    .addCase(fail.type, (state, { payload }: PayloadAction<unknown>) => {
      Object.assign(state[name] as Entry, failed(payload));
    });
}

/** An answer that brings nothing new keeps the held value: nothing redraws. */
export function keepEqual<Value>(held: Value, fresh: Value): Value {
  const value = (isDraft(held) ? original(held as Draft<Value>) : held) as Value;
  return deepEqual(value, fresh) ? value : fresh;
}
