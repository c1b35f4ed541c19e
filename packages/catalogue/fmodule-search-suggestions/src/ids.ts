import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State, SuggestionsFlags} from './state';

/** One instance for each search screen, which starts and ends it. */
export const suggestions = multiModule<Msg, State, SuggestionsFlags>('fmodule-search-suggestions');
export const definitionId = suggestions.moduleId;

export const popularSuggestionsRequestId = 'fmodule-search-suggestions/PopularSuggestionsRequestId';
export const realtimeSuggestionsRequestId = 'fmodule-search-suggestions/RealtimeSuggestionsRequestId';

/** Names of the suggestion blocks in analytics events. */
export const SearchBlock = {
  RECENT: 'Recent items',
  POPULAR: 'Popular items',
  QUORIX: 'QuoRix rte items',
} as const;
export type SearchBlock = (typeof SearchBlock)[keyof typeof SearchBlock];
