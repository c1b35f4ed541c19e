import type {CrownsMonth} from './server';

/**
 * Returns the newest finished month, because its rewards can be used now. The current month is to its right.
 */
export const getFirstPage = (months: readonly CrownsMonth[]): number =>
  Math.max(
    months.findLastIndex(({finishedInfo}) => finishedInfo.finished),
    0,
  );
