/** The value below which this share of all lies. */
export function quantile(values: readonly number[], share: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.min(sorted.length - 1, Math.floor(share * sorted.length))] ?? Number.NaN;
}

export const median = (values: readonly number[]) => quantile(values, 0.5);

/**
 * The mean of the middle half: like the median it doesn't mind what else the machine did for a
 * moment, and it is finer where values come in steps, as frames do.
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

/** From rounds that measured both in turn. */
export const compare = (rounds: readonly Comparison[]): Comparison => ({
  app: middle(rounds.map(({ app }) => app)),
  bare: middle(rounds.map(({ bare }) => bare)),
});
