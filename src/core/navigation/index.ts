export * from './links';
export type * from './names';
export type { Destination, ParamList } from './params';
export * from './screens';
export * from './service';
export * from './untilMoved';
export * from './useLink';
export * from './useLoad';
