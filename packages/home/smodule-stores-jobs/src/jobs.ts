import type {CachedStoreLabels} from '@lmco/smodule-stores';
import {
  MAX_ITEMS_WITHOUT_ROW_BREAK,
  MAX_JOBS_ON_SCREEN,
  MIN_JOBS_ON_MODAL,
  MORE_BTN_JOBS_COUNT,
} from './limits';

/** A category of stores. */
export type Job = CachedStoreLabels['data'][number];

export type JobItem = {readonly data: Job; readonly index: number};
export const marketingJobType = 'marketing';

/** Tile of the grid that opens the categories for which there is no room. */
export const moreBtnJobDummy: Job = {
  uuid: 'more',
  title: '',
  subtitle: '',
  code: 'more',
  icon: '',
  iconV2Url: '',
  iconUrl: '',
};

export const convertJobsToList = (jobs: readonly Job[]): readonly JobItem[] =>
  jobs.map((data, index) => ({data, index}));

type Split = readonly [grid: readonly JobItem[], modal: readonly JobItem[]];

const NO_ITEMS: readonly JobItem[] = [];

const splitAt = (items: readonly JobItem[], index: number): Split => [
  [...items.slice(0, index), {data: moreBtnJobDummy, index}],
  items.slice(index),
];

/**
 * The modal never opens for a single category. If only one doesn't fit, the grid gives up more of its places.
 */
export const splitJobs = (items: readonly JobItem[] = NO_ITEMS): Split => {
  if (items.length <= MAX_JOBS_ON_SCREEN) return [items, NO_ITEMS];
  const doesOnlyOneNotFit = items.length < MAX_JOBS_ON_SCREEN + MIN_JOBS_ON_MODAL - MORE_BTN_JOBS_COUNT;
  return splitAt(items, doesOnlyOneNotFit ? items.length - MIN_JOBS_ON_MODAL : MAX_JOBS_ON_SCREEN - 1);
};

export const splitJobsRedesign = (items: readonly JobItem[] = NO_ITEMS): Split => {
  const limit = items.some(({data}) => data.types?.includes(marketingJobType)) ? 5 : 4;
  return items.length > limit ? splitAt(items, limit - 1) : [items, NO_ITEMS];
};

type Rows = {readonly firstRow: readonly JobItem[]; readonly secondRow: readonly JobItem[]};

export const getJobsRows = (items: readonly JobItem[]): Rows => {
  if (items.length <= MAX_ITEMS_WITHOUT_ROW_BREAK) return {firstRow: items, secondRow: NO_ITEMS};
  const isOddLast = (index: number) => items.length % 2 === 1 && index === items.length - 1;
  const isFirst = (index: number) => index % 2 === 0 && !isOddLast(index);
  return {
    firstRow: items.filter((_, index) => isFirst(index)),
    secondRow: items.filter((_, index) => !isFirst(index)),
  };
};
