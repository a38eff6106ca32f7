import type { PropsWithChildren, ReactNode } from 'react';

export interface LayoutDirection {
  isRtl(): boolean;
  /** Takes effect when the app starts again. */
  force(rtl: boolean): Promise<void>;
}

/** Wraps the whole app. In a browser, it tells all views the direction. */
export type DirectionRoot = (props: PropsWithChildren) => ReactNode;
