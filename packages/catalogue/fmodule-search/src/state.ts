import type {ProductListFetchParams, Spellcheck} from '@lmco/smodule-product-list-paginator';

export type ScreenData = {
  readonly storeId: number;
  readonly taxonId?: number | string | undefined;
  readonly retailerName: string;
  /** What was searched last; empty before the first search. */
  readonly currentQuery: string;
  readonly storeColor: string;
  readonly retailerCoverImage: string;
  readonly isBlackRetailerTheme: boolean;
  readonly retailerVertical: string;
  readonly isSearchFromCart: boolean;
  /** Results show, not suggestions. */
  readonly isProductListVisible: boolean;
  /** All filters stand above the results, not only the categories. */
  readonly isTopFilterFeatureEnabled: boolean;
  readonly isPromocodeTimeredBannerVisible: boolean;

  /** What was typed before anybody could say how it goes on. */
  readonly typedEarly?: string | undefined;
  /** Nothing is typed. */
  readonly isPromptEmpty: boolean;
  /** The screen opened with everything that the store has. */
  readonly isEmptyQuerySearch: boolean;
  readonly isPreReplacementsFlow: boolean;
  /** The customer wants the words as they were typed. */
  readonly isSpellcheckDisabled: boolean;
  /** What the last hint said. */
  readonly spellcheck?: Spellcheck | undefined;
  /** The list of results; none before the first search. */
  readonly resultsInstanceId?: string | undefined;
  /** Results that analytics know already. */
  readonly viewedParams?: ProductListFetchParams | undefined;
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
  ({...state, data: {...state.data, ...values}}) as StateType;

/** What the results are for: of a misspelt query, what it was taken for. */
export const getShownQuery = ({currentQuery, spellcheck}: ScreenData): string =>
  spellcheck && !spellcheck.isSoft ? spellcheck.correctedQuery : currentQuery;

export const getSuggestionsId = (state: StateType): string | undefined =>
  state.type === 'Ready' ? state.data.suggestionsInstanceID : undefined;
