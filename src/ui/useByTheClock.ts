import { useSyncExternalStore } from 'react';
import { now } from '@/core/client/clock';
import { MINUTE } from '@/core/utils/time';

/** The first instant of a closing minute still counts as open. */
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

/** A value that depends on the time of day, read each minute. Only another value redraws. */
export const useByTheClock = <Value extends string | boolean>(read: () => Value): Value =>
  useSyncExternalStore(everyMinute, read);
