/** The systems' own limits begin only once the rider has answered the permission question, or don't exist. */
export function withTimeLimit<T>(work: Promise<T>, milliseconds: number): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No position within the time limit')), milliseconds);
  });
  return Promise.race([work, limit]).finally(() => clearTimeout(timer));
}
