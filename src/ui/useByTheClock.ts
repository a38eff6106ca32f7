import { useSyncExternalStore } from 'react';
import { now } from '@/core/client/clock';
import { MINUTE } from '@/core/utils/time';

/** A closing minute's first instant still counts as open. */
const JUST_AFTER = 50;

function everyMinute(tell: () => void) {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    timer = setTimeout(
      () => {
        wait();
        tell();
      },
      MINUTE - (now() % MINUTE) + JUST_AFTER,
    );
  };
  wait();
  return () => clearTimeout(timer);
}

/** A value that depends on the time of day. It is read each minute; only another value redraws. */
export const useByTheClock = <Value extends string | boolean>(read: () => Value): Value =>
  useSyncExternalStore(everyMinute, read);
