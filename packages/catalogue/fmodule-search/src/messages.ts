import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ProductsListState} from '@lmco/fmodule-products-list';
import type {SearchBlock} from '@lmco/fmodule-search-suggestions';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {Spellcheck} from '@lmco/smodule-product-list-paginator';
import type {StoresResult} from '@lmco/smodule-stores';

export type PressedSuggestion = {readonly text: string; readonly index: number};

export const msgs = m.messages({
  internetStatusChanged: m.payload<InternetStatus>(),
  promocodeBannerVisibilityChanged: m.payload('void'),
  suggestionsSpawned: m.payload<SpawnAnswer>(),
  storesLoaded: m.payload<StoresResult>(),

  // Search field.
  tapGoBack: m.payload('void'),
  tapPreReplacementBack: m.payload('void'),
  clearSearch: m.payload('void'),
  submitSearch: m.payload<string>(),
  focusSearchInput: m.payload('void'),
  searchPromptChanged: m.payload<string>(),

  // Suggestions.
  suggestionViewed: m.payload('void'),
  realTimeSuggestionClicked: m.payload<PressedSuggestion>(),
  popularOrRecentSuggestionClicked: m.payload<PressedSuggestion & {readonly block: SearchBlock}>(),

  // Results.
  /** The payload is the instance of the results list. */
  resultsListStarted: m.payload<string>(),
  resultsChanged: m.payload<ProductsListState>(),
  spellcheckRendered: m.payload<Spellcheck>(),
  searchWithOriginalQuery: m.payload('void'),
  tapGoToRetailer: m.payload('void'),
  searchEverywhere: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
