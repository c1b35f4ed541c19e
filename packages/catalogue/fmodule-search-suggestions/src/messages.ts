import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {RecentSearches} from './recent-searches';
import type {PopularAnswer, RealtimeAnswer} from './server';
import type {RecentItem} from './state';

export const msgs = m.messages({
  internetStatusChanged: m.payload<InternetStatus>(),
  receiveRecentSearches: m.payload<RecentSearches>(),
  /** The payload is a store that wasn't known when the search opened. */
  requestPopularSuggestions: m.payload<number>(),
  receivePopularSuggestions: m.payload<HttpAnswer<PopularAnswer>>(),
  /** An empty text clears the current completions. */
  requestRealTimeSuggestions: m.payload<string>(),
  /** The response, with the text that the suggestions complete. */
  receiveRealTimeSuggestions: m.payload<HttpAnswer<RealtimeAnswer, string>>(),
  addToRecentSearches: m.payload<string>(),
  tapClearRecentRequests: m.payload('void'),
  tapRemoveRecentRequest: m.payload<RecentItem>(),
});
export type Msg = MessageOf<typeof msgs>;
