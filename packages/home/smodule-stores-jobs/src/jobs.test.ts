import type {Env} from '@lmco/core-runtime';
import {shelvesInstanceId} from '@lmco/smodule-shelves';
import {genCacheKey} from '@lmco/smodule-stores';
import {expect, it} from 'vitest';
import type {Job} from './jobs';
import {convertJobsToList, getJobsRows, marketingJobType, splitJobs, splitJobsRedesign} from './jobs';
import {msgs, msgTypes} from './messages';
import {type Flags, selectJobs, updaters} from './state';
import {update} from './update';

const job = (code: string, types?: string[]): Job => ({
  uuid: code,
  title: code,
  subtitle: '',
  code,
  icon: '',
  iconV2Url: '',
  iconUrl: '',
  types,
});
const jobs = (count: number) => Array.from({length: count}, (_, index) => job(`job ${index}`));
const sizes = (split: readonly (readonly unknown[])[]) => split.map(({length}) => length);

it.each([
  [8, [8, 0]],
  // The "more" tile takes one place of the grid, so two categories move to the modal.
  [9, [8, 2]],
  [12, [8, 5]],
])('splits %i categories into %j', (count, expected) => {
  expect(sizes(splitJobs(convertJobsToList(jobs(count))))).toEqual(expected);
});

it.each([
  [jobs(4), [4, 0]],
  [jobs(5), [4, 2]],
  [
    [...jobs(5), job('sale', [marketingJobType])],
    [5, 2],
  ],
])('shows fewer tiles in the new design', (given, expected) => {
  expect(sizes(splitJobsRedesign(convertJobsToList(given)))).toEqual(expected);
});

it('distributes the tiles over two rows, with an odd last one in the second', () => {
  const places = (count: number) => {
    const {firstRow, secondRow} = getJobsRows(convertJobsToList(jobs(count)));
    return [firstRow, secondRow].map(row => row.map(({index}) => index).join(''));
  };
  expect([places(3), places(6), places(7)]).toEqual([
    ['012', ''],
    ['024', '135'],
    ['024', '1356'],
  ]);
});

it('keeps the categories of each address for a day, and prefers newer ones', () => {
  const [here, there] = [
    {lat: 56.5, lon: 44.9},
    {lat: 56.6, lon: 45},
  ];
  const labels = jobs(2);
  const start = updaters.init({shippingAddress: here});
  const synced = updaters.syncShelvesData({currentTime: 5000}, start, {
    shippingAddress: here,
    storeLabels: labels,
  });
  expect(
    updaters.syncShelvesData({currentTime: 6000}, synced, {shippingAddress: here, storeLabels: labels}),
  ).toBe(synced);
  const cached = new Map([
    [genCacheKey(here), {data: jobs(1), timestamp: 1000}],
    [genCacheKey(there), {data: jobs(3), timestamp: 1000}],
  ]);
  const day = 24 * 60 * 60 * 1000;
  const known = updaters.setFromCache({currentTime: 1000 + day}, synced, cached);
  expect([selectJobs(known), known.storeLabelsMap.size]).toEqual([labels, 2]);
  expect(updaters.setFromCache({currentTime: 1001 + day}, synced, cached).storeLabelsMap.size).toBe(1);
});

it('stores the customer’s address after a sign-out only if the guest starts something there', () => {
  const [home, elsewhere] = [
    {lat: 56.5, lon: 44.9},
    {lat: 56.6, lon: 45},
  ];
  let state = updaters.init({shippingAddress: home});
  const receiveShelves = (shippingAddress: typeof home, hasPreviousCustomersAddress: boolean) => {
    const shelves = {shippingAddress, storeLabels: jobs(2)};
    const get = (id: string) => (id === shelvesInstanceId ? shelves : {data: {hasPreviousCustomersAddress}});
    const env = {currentTime: 5000, state: {get}} as unknown as Env<Flags | undefined>;
    const [synced, effects] = update({type: msgTypes.SHELVES_UPDATE, data: undefined}, state, env);
    state = synced;
    const stored = JSON.stringify(effects);
    return [home, elsewhere].filter(address => stored.includes(genCacheKey(address)));
  };
  expect(receiveShelves(home, false)).toEqual([home]);
  [state] = update(msgs.customerLeft(), state, {} as Env<Flags | undefined>);
  expect(receiveShelves(home, true)).toEqual([]);
  const left = state;
  expect(receiveShelves(elsewhere, false)).toEqual([elsewhere]);
  state = left;
  expect(receiveShelves(home, false)).toEqual([home]);
});
