import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

/** Searched texts with the moments at which each was last searched. */
export type RecentSearches = Readonly<Record<string, number>>;

/** Where the device keeps them: one record for all searches of the app. */
export const RECENT_SEARCHES_KEY = 'recentSearchsValues';

/** Each change is made to what is stored by then, so that two open searches never undo each other's. */
export const recentSearches = e.effects(
  {
    /** Tells what is stored now, and again after every change, as long as the instance lives. */
    follow: e.payload<{readonly resultMsg: AnswerType<RecentSearches>}>(),
    add: e.payload<{readonly text: string; readonly updatedAt: number}>(),
    remove: e.payload<{readonly text: string}>(),
    clear: e.payload('void'),
  },
  'fmodule-search-suggestions/recent',
);
