import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import {suggestions} from './ids';
import {msgs} from './messages';
import type {SuggestionsFlags} from './state';

/** For the screen that searches: it starts an instance, and ends it. */
export const publicSearchSuggestionsApi = {
  spawnModule: (flags: SuggestionsFlags, resultMsg: AnswerType<SpawnAnswer>) =>
    suggestions.start({flags, resultMsg}),
  /** What people look for in this store. */
  loadPopular: (storeId: number, instanceId: string) =>
    suggestions.send(msgs.requestPopularSuggestions(storeId), instanceId),
  /** Asks how the typed text may go on. */
  loadSuggestions: (text: string, instanceId: string) =>
    suggestions.send(msgs.requestRealTimeSuggestions(text), instanceId),
  addToRecentSearches: (text: string, instanceId: string) =>
    suggestions.send(msgs.addToRecentSearches(text), instanceId),
};
