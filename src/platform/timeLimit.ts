/** Rejects if the work takes longer. For calls that the system may never answer. */
export function withTimeLimit<T>(work: Promise<T>, milliseconds: number): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('Not within the time limit')), milliseconds);
  });
  return Promise.race([work, limit]).finally(() => clearTimeout(timer));
}
