import { isEmpty } from '../utils/values';

/** What a slice keeps of one remote operation, beside its result. */
export interface Operation {
  inProgress: boolean;
  errors: unknown;
}

/** Before the first request, and after a success. */
export const idle = (): Operation => ({ inProgress: false, errors: {} });

export const idleWith = <Result extends object>(result: Result) => ({ ...idle(), ...result });

export const failed = (errors: unknown): Operation => ({ inProgress: false, errors });

/** For an operation's `errors`: an empty record after a success. Silence leaves nothing at all. */
export const hasFailed = (errors: unknown) =>
  !errors || errors instanceof Error || !isEmpty(errors);
