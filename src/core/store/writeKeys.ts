import { randomHex } from '@/platform/random/hex';
import { watchRider } from '../client/tokens';
import { NotSent } from '../client/transport';
import { MINUTE } from '../utils/time';
import { type Failed, mayStillArrive } from './requests';

/** So long after a write has got no answer, the same one again means that one. */
const SAME_WRITE = 10 * MINUTE;

interface Unanswered {
  name: string;
  key: string;
  until: number;
  isRiderThere(): boolean;
}

/**
 * For a write that a slow backend may still do after the rider was told that it has failed. Whoever
 * asks for the same again sends the same key, by which the backend knows it and does it once.
 */
export function createWriteKeys() {
  let last: Unanswered | undefined;

  /** `name` tells a write from others of its kind. */
  return function keyFor(name: string) {
    const isSame = last?.name === name && last.until > Date.now() && last.isRiderThere();
    const key = last && isSame ? last.key : randomHex(16);
    const isRiderThere = watchRider();
    function onDone() {
      if (last?.name === name) last = undefined;
    }
    return {
      key,
      onFail({ error }: Failed) {
        if (error instanceof NotSent) return;
        if (mayStillArrive(error))
          last = { name, key, until: Date.now() + SAME_WRITE, isRiderThere };
        else onDone();
      },
      onDone,
    };
  };
}
