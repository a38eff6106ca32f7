import { useEffect, useEffectEvent } from 'react';

interface Poll {
  /** Milliseconds between two rounds; undefined makes one round only. */
  pause: number | undefined;
  isOn?: boolean;
  /** The poll begins anew when this changes. */
  about?: string | number;
  /** No round before the first pause. */
  waitsFirst?: boolean;
}

/**
 * Repeats `round` while a view is shown. After each wait inside it, a round has to ask `isWanted`, because the poll may
 * have ended or started again meanwhile.
 */
export function usePoll(
  round: (isWanted: () => boolean) => unknown,
  { pause, isOn = true, about, waitsFirst = false }: Poll,
) {
  const onRound = useEffectEvent(round);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `about` is there to begin anew
  useEffect(() => {
    if (!isOn) return;
    let isWanted = true;
    const pass = () => onRound(() => isWanted);
    if (!waitsFirst) pass();
    const timer = pause ? setInterval(pass, pause) : undefined;
    return () => {
      isWanted = false;
      clearInterval(timer);
    };
  }, [pause, isOn, about, waitsFirst]);
}
