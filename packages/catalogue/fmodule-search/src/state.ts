import {withData} from '@lmco/core-runtime';
import type {ProductListFetchParams, Spellcheck} from '@lmco/smodule-product-list-paginator';

export type ScreenData = {
  readonly storeId: number;
  readonly taxonId?: number | string | undefined;
  readonly retailerName: string;
  /** Last submitted query. Empty before the first search. */
  readonly currentQuery: string;
  readonly storeColor: string;
  readonly retailerCoverImage: string;
  readonly isBlackRetailerTheme: boolean;
  readonly retailerVertical: string;
  readonly isSearchFromCart: boolean;
  /** Shows results, not suggestions. */
  readonly isProductListVisible: boolean;
  /** Shows all filters above the results, not only the categories. */
  readonly isTopFilterFeatureEnabled: boolean;
  readonly isPromocodeTimeredBannerVisible: boolean;

  /** Text that was typed before the suggestions had started. */
  readonly pendingPrompt?: string | undefined;
  /** The search field is empty. */
  readonly isPromptEmpty: boolean;
  /** The screen was opened with all products of the store. */
  readonly isEmptyQuerySearch: boolean;
  readonly isPreReplacementsFlow: boolean;
  /** The customer wants results for the query as typed, without correction. */
  readonly isSpellcheckDisabled: boolean;
  /** Last correction that was shown to the customer. */
  readonly spellcheck?: Spellcheck | undefined;
  /** Instance of the results list. Missing before the first search. */
  readonly resultsInstanceId?: string | undefined;
  /** Parameters of the results that were already reported to analytics. */
  readonly reportedParams?: ProductListFetchParams | undefined;
};

export type StateType =
  | {readonly type: 'Init'; readonly data: ScreenData}
  /** Suggestions can be shown. */
  | {readonly type: 'Ready'; readonly data: ScreenData & {readonly suggestionsInstanceID: string}};

export const makeInitState = (data: ScreenData): StateType => ({type: 'Init', data});

export const makeReadyState = (state: StateType, suggestionsInstanceID: string): StateType => ({
  type: 'Ready',
  data: {...state.data, suggestionsInstanceID},
});

export const updateStateValues = (state: StateType, values: Partial<ScreenData>): StateType =>
  withData(state, values);

/** Returns the query that the results are for: the corrected one if the spelling was corrected. */
export const getShownQuery = ({currentQuery, spellcheck}: ScreenData): string =>
  spellcheck && !spellcheck.isSoft ? spellcheck.correctedQuery : currentQuery;

export const getSuggestionsId = (state: StateType): string | undefined =>
  state.type === 'Ready' ? state.data.suggestionsInstanceID : undefined;
