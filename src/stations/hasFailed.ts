import { isEmpty } from '@/core/utils/values';

/** For an operation's `errors`: an empty record after a success. Silence leaves nothing at all. */
export const hasFailed = (errors: unknown) =>
  !errors || errors instanceof Error || !isEmpty(errors);
