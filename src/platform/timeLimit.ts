/** Rejects when the time is up. For questions that the system may leave unanswered. */
export function withTimeLimit<T>(work: Promise<T>, milliseconds: number): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('Not within the time limit')), milliseconds);
  });
  return Promise.race([work, limit]).finally(() => clearTimeout(timer));
}
