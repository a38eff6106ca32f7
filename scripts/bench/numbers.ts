/** The value below which this share of all values lies. */
export function quantile(values: readonly number[], share: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.min(sorted.length - 1, Math.floor(share * sorted.length))] ?? Number.NaN;
}

export const median = (values: readonly number[]) => quantile(values, 0.5);

/**
 * The mean of the middle half. Like the median it ignores outliers, and it is more precise for values that come in
 * steps, such as frame times.
 */
function middle(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  const cut = Math.floor(sorted.length / 4);
  const kept = sorted.slice(cut, sorted.length - cut);
  return kept.reduce((sum, value) => sum + value, 0) / kept.length;
}

export interface Comparison {
  app: number;
  bare: number;
}

/** The typical time of each, from rounds that measured both in turn. */
export const compare = (rounds: readonly Comparison[]): Comparison => ({
  app: middle(rounds.map(({ app }) => app)),
  bare: middle(rounds.map(({ bare }) => bare)),
});
