import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {PopularAnswer, RealtimeAnswer, RecentSearches} from '@lmco/fmodule-search-suggestions';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {StoresAnswer} from '@lmco/smodule-stores';

export const msgs = m.messages({
  recievedRecentSearches: m.payload<RecentSearches>(),
  /** The nearest store of the kind, for whoever came without one. */
  nearStoreLoaded: m.payload<HttpAnswer<StoresAnswer>>(),
  popularSuggestionsLoaded: m.payload<HttpAnswer<PopularAnswer>>(),
  deleteRecentSearch: m.payload<string>(),
  deleteAllSearches: m.payload('void'),
  /** Searches for the text. */
  setSearchQuery: m.payload<string>(),
  /** The text in the field is another one. */
  updateSearchQuery: m.payload<string>(),
  getRealTimeSuggest: m.payload<{readonly text: string}>(),
  /** With the text that it completes; it may tell of a failure, too. */
  realTimeSuggestSuccess: m.payload<HttpAnswer<RealtimeAnswer, string>>(),
  /** The goods that were searched for are open. */
  searchQueryHandled: m.payload('void'),
  goBack: m.payload('void'),
  suggestionViewed: m.payload('void'),
  suggestionClicked: m.payload<{
    readonly text: string;
    readonly index: number;
    /** How analytics call the block in which it stood; completions of the text have no name. */
    readonly block?: string;
  }>(),
  handleInputFocus: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
