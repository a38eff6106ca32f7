import { createContext, type PropsWithChildren, use } from 'react';
import { LONG_SETTLING_TIME } from '@/platform/doubleTap';
import { useIsNew } from './useIsNew';

/** Whether a control's surroundings stand still, and have been within reach for a moment. */
export const IsInSight = createContext(true);

interface InSightProps {
  /** Nothing is in front of what stands inside. */
  when?: boolean;
  /** Each change says that something has gone which lay over it. */
  since?: number;
}

/** Around whatever slides in, or can be covered: the controls inside count from when it stands. */
export function InSight({ when = true, since = 0, children }: PropsWithChildren<InSightProps>) {
  const isNew = useIsNew(when ? since : undefined, LONG_SETTLING_TIME);
  return <IsInSight value={use(IsInSight) && when && !isNew}>{children}</IsInSight>;
}
