import type { RecordedRequest, Service } from './record.ts';

/** How the sandbox treats a coming request instead of answering as usual. */
export interface ArrangedAnswer {
  /** Below the service's base address, e.g. "/settings"; "*" stands for one piece ("/rentals/*"). */
  path: string;
  method?: string;
  service?: Service;
  /** Only for requests with these query fields, e.g. one page of a list. */
  query?: Record<string, string>;
  status?: number;
  /** Sent as JSON; a text is sent as it is. */
  body?: unknown;
  /** An answer that breaks off in the middle of its JSON. */
  garbled?: boolean;
  /** Never answered. */
  hang?: boolean;
  /** The connection breaks without an answer. */
  drop?: boolean;
  /** Milliseconds before the answer, or a promise that it waits for. */
  delay?: number | Promise<unknown>;
  /** The request takes effect first; only its answer is replaced, lost or late. */
  afterEffect?: boolean;
  /** How many requests are treated so: 1 unless given, 0 for all until `clear`. */
  times?: number;
}

export interface Answers {
  arrange(answer: ArrangedAnswer): void;
  /** Withholds the answer until the returned function is called. */
  hold(answer: Omit<ArrangedAnswer, 'delay'>): () => void;
  /** The arranged answer for this request. Counts it as used. */
  take(
    request: Pick<RecordedRequest, 'method' | 'service' | 'path' | 'query'>,
  ): ArrangedAnswer | undefined;
  /** Does a write again when its `Idempotency-Key` is repeated, as some backends do. */
  ignoresKeys: boolean;
  clear(): void;
}

export function fitsPath(pattern: string, path: string) {
  const wanted = pattern.split('/');
  const given = path.split('/');
  return (
    wanted.length === given.length &&
    wanted.every((piece, index) => piece === '*' || piece === given[index])
  );
}

export function createAnswers(): Answers {
  let arranged: { answer: ArrangedAnswer; left: number }[] = [];

  return {
    arrange(answer) {
      arranged.push({ answer, left: answer.times || (answer.times === 0 ? Infinity : 1) });
    },
    hold(answer) {
      const { promise: delay, resolve: letGo } = Promise.withResolvers<void>();
      this.arrange({ ...answer, delay });
      return letGo;
    },
    take({ method, service, path, query }) {
      const found = arranged.find(
        ({ answer }) =>
          (answer.method === undefined || answer.method === method) &&
          (answer.service === undefined || answer.service === service) &&
          Object.entries(answer.query ?? {}).every(([name, value]) => query[name] === value) &&
          fitsPath(answer.path, path),
      );
      if (!found) return undefined;
      found.left -= 1;
      if (found.left <= 0) arranged = arranged.filter((entry) => entry !== found);
      return found.answer;
    },
    ignoresKeys: false,
    clear() {
      arranged = [];
      this.ignoresKeys = false;
    },
  };
}
