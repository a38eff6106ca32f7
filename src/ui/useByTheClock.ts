import { useSyncExternalStore } from 'react';
import { now } from '@/core/client/clock';
import { MINUTE } from '@/core/utils/time';

/** Milliseconds after the full minute, because a place still counts as open in the very moment in which it closes. */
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

/** Reads a value that depends on the time of day once a minute, and redraws only if it has changed. */
export const useByTheClock = <Value extends string | boolean>(read: () => Value): Value =>
  useSyncExternalStore(everyMinute, read);
