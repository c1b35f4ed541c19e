import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {PopularAnswer, RealtimeAnswer, RecentSearches} from '@lmco/fmodule-search-suggestions';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {StoresAnswer} from '@lmco/smodule-stores';

export const msgs = m.messages({
  internetChanged: m.payload<InternetStatus>(),
  recievedRecentSearches: m.payload<RecentSearches>(),
  /** The nearest store of the kind. Requested if the search was opened without a store. */
  nearestStoreLoaded: m.payload<HttpAnswer<StoresAnswer>>(),
  popularSuggestionsLoaded: m.payload<HttpAnswer<PopularAnswer>>(),
  deleteRecentSearch: m.payload<string>(),
  deleteAllSearches: m.payload('void'),
  /** Searches for the text. */
  setSearchQuery: m.payload<string>(),
  /** The text in the field has changed. */
  updateSearchQuery: m.payload<string>(),
  getRealTimeSuggest: m.payload<{readonly text: string}>(),
  /** The response, with the text that the suggestions complete. Also sent if the request has failed. */
  realTimeSuggestSuccess: m.payload<HttpAnswer<RealtimeAnswer, string>>(),
  /** The search results are open. */
  searchQueryHandled: m.payload('void'),
  goBack: m.payload('void'),
  suggestionViewed: m.payload('void'),
  suggestionClicked: m.payload<{
    readonly text: string;
    readonly index: number;
    /** Analytics name of the block that contained the suggestion. Completions of the text have none. */
    readonly block?: string;
  }>(),
  handleInputFocus: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
