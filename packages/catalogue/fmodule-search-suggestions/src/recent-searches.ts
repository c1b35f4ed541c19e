import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

/** Searched texts, with the time of the last search for each. */
export type RecentSearches = Readonly<Record<string, number>>;

/** Storage key on the device. There is one record for all searches of the app. */
export const RECENT_SEARCHES_KEY = 'recentSearchsValues';

/**
 * Each change starts from the record that is stored by then, so that two open searches don't overwrite each
 * other's changes.
 */
export const recentSearches = e.effects(
  {
    /** Sends the stored record now and after every change, until the instance ends. */
    subscribe: e.payload<{readonly resultMsg: AnswerType<RecentSearches>}>(),
    add: e.payload<{readonly text: string; readonly updatedAt: number}>(),
    remove: e.payload<{readonly text: string}>(),
    clear: e.payload('void'),
  },
  'fmodule-search-suggestions/recent',
);
