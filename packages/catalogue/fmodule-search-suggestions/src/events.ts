/*
 * Shapes what the search screens know into analytics events and returns whatever `trackEvent`
 * returns. `searchEventCreator` needs a client, from which it also builds an enricher that adds
 * shared parameters to some of the events. `searchEventsCreator` needs just a sending function and
 * enriches nothing.
 */
import {
  DISCOUNTED_TRANSLATE,
  mapFilterDataToAnalyticType,
  NO_DISCOUNTED_VALUE,
} from '@lmco/fmodule-products-filters';
import {createParamsEnricher, EAnalyticParamsEnricher} from '@lmco/smodule-analytics';
import {SearchBlock} from './ids';

/** Names of the suggestion blocks in analytics events. */
export const ESearchBlock = SearchBlock;

/** How a main category was selected, for analytics. */
export const EMasterCategoryClick = {ROUND_BUTTON: 'round_button'} as const;

type Data = Readonly<Record<string, unknown>>;
type SelectedFilters = Parameters<typeof mapFilterDataToAnalyticType>[0];

type Client<Sent> = {
  readonly analyticsClient: {readonly trackEvent: (eventName: string, eventData: Data) => Sent};
};

/** A search that was opened with a button has no query yet. */
const SOURCES_WITHOUT_QUERY: readonly unknown[] = ['search_regular', 'search_cart'];

/**
 * Replaces an `index` that counts from 0 with a `position` that counts from 1: `{name: 'milk',
 * index: 0}` becomes `{name: 'milk', position: 1}`.
 */
const toPosition = <Item extends {readonly index: number}>({index, ...rest}: Item) => ({
  ...rest,
  position: index + 1,
});

/**
 * Leaves out the discount entry while it has its "not discounted" value. With another value it
 * stays, as do the entries with other names.
 */
const toAnalyticsFilters = (filters: SelectedFilters) =>
  mapFilterDataToAnalyticType(filters).filter(
    ({name, value}) => name !== DISCOUNTED_TRANSLATE || value !== NO_DISCOUNTED_VALUE,
  );

export const searchEventCreator = <Sent>(client: Client<Sent>) => {
  const {trackEvent} = client.analyticsClient;
  const enrich = createParamsEnricher(client);
  return {
    // The spread order decides which value wins: enriched parameters replace those of the same
    // name in `data`, and `sourceIdentifier` comes last. With the source 'search_cart' it is
    // `{query: ''}`, even if the caller passed something else.
    searchStarted: (data: Data & {readonly source?: unknown; readonly sourceIdentifier?: unknown}) =>
      trackEvent('Search Started', {
        ...data,
        ...enrich(EAnalyticParamsEnricher.MERGE),
        sourceIdentifier: SOURCES_WITHOUT_QUERY.includes(data.source) ? {query: ''} : data.sourceIdentifier,
      }),
    // `filters` is taken out of `data` first, so that the raw selection isn't sent in place of the
    // converted one.
    searchResultViewed: ({filters, ...data}: Data & {readonly filters?: SelectedFilters | undefined}) =>
      trackEvent('Search Results Viewed', {
        ...data,
        ...enrich(EAnalyticParamsEnricher.MERGE),
        ...(filters ? {filters: toAnalyticsFilters(filters)} : {}),
      }),
    masterCategoryClicked: (data: Data) => trackEvent('Master Category Clicked', data),
    // Here the enriched parameters come last, so they would also win over `position` and
    // `blockSuggestions`.
    searchSuggestClicked: ({
      index,
      blockSuggestions,
      ...data
    }: Data & {
      readonly index: number;
      readonly blockSuggestions?: readonly (Data & {readonly index: number})[] | undefined;
    }) =>
      trackEvent('Search Suggest Clicked', {
        ...data,
        position: index + 1,
        blockSuggestions: blockSuggestions?.map(toPosition),
        ...enrich(EAnalyticParamsEnricher.MERGE),
      }),
    deleteRecentlySearch: (data: Data) => trackEvent('Search History Deleted', data),
  };
};

/** For callers that have a function for sending events, not a client. */
export const searchEventsCreator = <Sent>(trackEvent: (eventName: string, eventData: Data) => Sent) => ({
  returnOriginalSearchQueryClicked: ({searchQueryOrig}: {readonly searchQueryOrig: string}) =>
    trackEvent('Return Original Search Query Clicked', {searchQueryOrig}),
});
