import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import {suggestions} from './ids';
import {msgs} from './messages';
import type {SuggestionsFlags} from './state';

/** For search screens, which start and end their own instance. */
export const publicSearchSuggestionsApi = {
  spawnModule: (flags: SuggestionsFlags, resultMsg: AnswerType<SpawnAnswer>) =>
    suggestions.start({flags, resultMsg}),
  /** Loads the popular queries of this store. */
  loadPopular: (storeId: number, instanceId: string) =>
    suggestions.send(msgs.requestPopularSuggestions(storeId), instanceId),
  /** Loads completions of the typed text. */
  loadSuggestions: (text: string, instanceId: string) =>
    suggestions.send(msgs.requestRealTimeSuggestions(text), instanceId),
  addToRecentSearches: (text: string, instanceId: string) =>
    suggestions.send(msgs.addToRecentSearches(text), instanceId),
};
