import {regEffect} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {deviceStore} from '@lmco/core-storage';
import {RECENT_SEARCHES_KEY, type RecentSearches, recentSearches} from './recent-searches';

/** Number of searches that are kept. The oldest are deleted first. */
const MOST = 30;

const RecentSearchesSchema = z.record(z.string(), z.number());

const read = async (): Promise<RecentSearches> =>
  z.readJSON(RecentSearchesSchema, await deviceStore.getItem(RECENT_SEARCHES_KEY)) ?? {};

const newest = (record: RecentSearches): RecentSearches =>
  Object.fromEntries(
    Object.entries(record)
      .sort(([, one], [, other]) => other - one)
      .slice(0, MOST),
  );

const followers = new Set<(record: RecentSearches) => void>();

let last: Promise<unknown> = Promise.resolve();

/** Runs changes one after another: each waits until the previous one is stored. */
const runExclusively = (work: () => Promise<void>): Promise<void> => {
  const done = last.then(work);
  last = done.catch(() => {});
  return done;
};

export const changeRecentSearches = (change: (record: RecentSearches) => RecentSearches): Promise<void> =>
  runExclusively(async () => {
    const changed = newest(change(await read()));
    await deviceStore.setItem(RECENT_SEARCHES_KEY, JSON.stringify(changed));
    for (const tell of followers) tell(changed);
  });

regEffect(recentSearches.subscribe, ({data: {resultMsg}}, dispatch, addOnDispose) => {
  const tell = (record: RecentSearches) => dispatch({type: resultMsg, data: record});
  followers.add(tell);
  addOnDispose(() => followers.delete(tell));
  return runExclusively(async () => tell(await read()));
});
regEffect(recentSearches.add, ({data: {text, updatedAt}}) =>
  changeRecentSearches(record => ({...record, [text]: updatedAt})),
);
regEffect(recentSearches.remove, ({data: {text}}) =>
  changeRecentSearches(({[text]: _, ...others}) => others),
);
regEffect(recentSearches.clear, () => changeRecentSearches(() => ({})));
