/*
 * Takes a connection as online unless its type is `none` or both values are unknown.
 */
import type { NetInfo } from '@/platform/connectivity/types';

export const isOnline = ({ type, effectiveType }: NetInfo) =>
  type !== 'none' && !(type === 'unknown' && effectiveType === 'unknown');
