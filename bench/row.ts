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

export const median = (figures: readonly number[]) => {
  const sorted = [...figures].sort((a, b) => a - b);
  const middle = sorted.length >> 1;
  return sorted.length % 2 === 1 ? sorted[middle]! : (sorted[middle - 1]! + sorted[middle]!) / 2;
};
