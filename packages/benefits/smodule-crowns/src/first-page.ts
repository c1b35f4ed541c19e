import type {CrownsMonth} from './server';

/** The newest month that is over, whose rewards are there to be used; the present one lies to its right. */
export const getFirstPage = (months: readonly CrownsMonth[]): number =>
  Math.max(
    months.findLastIndex(({finishedInfo}) => finishedInfo.finished),
    0,
  );
