/** The value below which this share of all lies. */
export function quantile(values: readonly number[], share: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.min(sorted.length - 1, Math.floor(share * sorted.length))] ?? Number.NaN;
}

export const median = (values: readonly number[]) => quantile(values, 0.5);

/**
 * How many times as long the first takes as the second, each pair measured side by side: what else
 * the machine does meanwhile slows both.
 */
export const medianRatio = (pairs: readonly (readonly [number, number])[]) =>
  median(pairs.map(([one, other]) => one / other));
