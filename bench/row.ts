/** One comparison, measured side by side in one run. */
export interface Row {
  /** With the unit of the figures in brackets. */
  what: string;
  ours: number;
  peer: number;
  /** Ours over the peer's: less is better. */
  ratio: number;
  /** The ratio that must not be passed. */
  limit: number;
}

/** For times of a whole app: what else the machine does only adds to them, so that the faster ones tell more. */
export const lowerQuartile = (figures: readonly number[]) =>
  [...figures].sort((a, b) => a - b)[figures.length >> 2]!;

export const median = (figures: readonly number[]) => {
  const sorted = [...figures].sort((a, b) => a - b);
  const middle = sorted.length >> 1;
  return sorted.length % 2 === 1 ? sorted[middle]! : (sorted[middle - 1]! + sorted[middle]!) / 2;
};
