/*
 * Carries out the effects on the recent searches, which are one JSON record on the device. A
 * change waits for its turn in a queue, reads the stored record, trims the result, stores it and
 * then tells the subscribers. The first read for a new subscriber waits in the same queue.
 */
import {regEffect} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {deviceStore} from '@lmco/core-storage';
import {RECENT_SEARCHES_KEY, type RecentSearches, recentSearches} from './recent-searches';

/** Number of searches that are kept. The oldest are deleted first. */
const MAX_RECENT_SEARCHES = 30;

const RecentSearchesSchema = z.record(z.string(), z.number());

const read = async (): Promise<RecentSearches> =>
  z.readJSON(RecentSearchesSchema, await deviceStore.getItem(RECENT_SEARCHES_KEY)) ?? {};

const keepNewest = (record: RecentSearches): RecentSearches =>
  Object.fromEntries(
    Object.entries(record)
      .sort(([, one], [, other]) => other - one)
      .slice(0, MAX_RECENT_SEARCHES),
  );

const subscribers = new Set<(record: RecentSearches) => void>();

let last: Promise<unknown> = Promise.resolve();

/** Runs changes one after another: each waits until the previous one is stored. */
const runExclusively = (task: () => Promise<void>): Promise<void> => {
  const done = last.then(task);
  // The queue goes on after a failed task, because the error is swallowed here. The caller still
  // gets it through `done`.
  last = done.catch(() => {});
  return done;
};

export const changeRecentSearches = (change: (record: RecentSearches) => RecentSearches): Promise<void> =>
  runExclusively(async () => {
    const changed = keepNewest(change(await read()));
    await deviceStore.setItem(RECENT_SEARCHES_KEY, JSON.stringify(changed));
    // Reached after the write has succeeded, so a failed write tells the subscribers nothing.
    for (const notify of subscribers) notify(changed);
  });

regEffect(recentSearches.subscribe, ({data: {resultMsg}}, dispatch, addOnDispose) => {
  const notify = (record: RecentSearches) => dispatch({type: resultMsg, data: record});
  // Added before the first read is queued, so that a change finishing in between is not missed.
  subscribers.add(notify);
  addOnDispose(() => subscribers.delete(notify));
  return runExclusively(async () => notify(await read()));
});
regEffect(recentSearches.add, ({data: {text, updatedAt}}) =>
  changeRecentSearches(record => ({...record, [text]: updatedAt})),
);
regEffect(recentSearches.remove, ({data: {text}}) =>
  changeRecentSearches(({[text]: _, ...others}) => others),
);
regEffect(recentSearches.clear, () => changeRecentSearches(() => ({})));
