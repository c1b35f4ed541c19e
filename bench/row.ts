/** A comparison of two values measured in the same run. */
export interface Row {
  /** What was measured, with the unit in brackets. */
  what: string;
  ours: number;
  peer: number;
  /** `ours` divided by `peer`. Lower is better. */
  ratio: number;
  /** The highest ratio allowed. */
  limit: number;
}

/**
 * Use it for times of a whole app. Other work of the machine only makes them longer, so the shorter ones are
 * more reliable.
 */
export const lowerQuartile = (figures: readonly number[]) =>
  [...figures].sort((a, b) => a - b)[figures.length >> 2]!;

export const median = (figures: readonly number[]) => {
  const sorted = [...figures].sort((a, b) => a - b);
  const middle = sorted.length >> 1;
  return sorted.length % 2 === 1 ? sorted[middle]! : (sorted[middle - 1]! + sorted[middle]!) / 2;
};
