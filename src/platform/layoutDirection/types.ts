import type { PropsWithChildren, ReactNode } from 'react';

export interface LayoutDirection {
  isRtl(): boolean;
  /** Holds from the next start on. */
  force(rtl: boolean): Promise<void>;
}

/** Wraps the whole app: in a browser the views learn the direction from it. */
export type DirectionRoot = (props: PropsWithChildren) => ReactNode;
