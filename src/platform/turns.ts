/** Creates a queue. Each step waits until the one before it has ended, even if that failed. */
export function createTurns() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(step: () => Promise<Result>): Promise<Result> => {
    const turn = last.then(step);
    last = turn.catch(() => undefined);
    return turn;
  };
}
