import type {StateSource} from '@lmco/core-runtime';
import {SearchBlock, suggestions} from './ids';
import type {RecentSearches} from './recent-searches';
import type {PopularPhrase} from './server';
import type {RecentItem, State} from './state';

const MAX_COUNT_SUGGESTIONS_ITEMS = 5;
const MAX_POPULAR_QUERIES = 12;

/** Caches the result for each state, because a new array would cause a re-render. */
const memoizeLatest = <From extends object, To>(select: (from: From) => To) => {
  const cache = new WeakMap<From, {readonly value: To}>();
  return (from: From): To => {
    const before = cache.get(from);
    if (before) return before.value;
    const value = select(from);
    cache.set(from, {value});
    return value;
  };
};

/**
 * Returns the latest searches first. The order of the record's keys is of no use: keys like "7" always come
 * first.
 */
export const getRecentlySearches = memoizeLatest((record: RecentSearches): readonly RecentItem[] =>
  Object.entries(record)
    .sort(([, one], [, other]) => other - one)
    .slice(0, MAX_COUNT_SUGGESTIONS_ITEMS)
    .map(([value]) => ({value})),
);

export const getSuggestionSlices = memoizeLatest(
  ({data}: State['popularListState']): readonly PopularPhrase[] =>
    data.popularSuggestions.slice(0, MAX_POPULAR_QUERIES),
);

export const selectRealtimeSuggestionsState = (state: State) => state.realtimeSuggestions;

export const selectHistoryAndPopularState = (state: State) => ({
  popularSuggestions: getSuggestionSlices(state.popularListState),
  recentSearches: getRecentlySearches(state.recentSearches),
  adsShelfFlags: state.adsShelfFlags,
});
export type HistoryAndPopular = ReturnType<typeof selectHistoryAndPopularState>;

export const publicStateSelector = (state: State) => ({
  popularSuggestions: getSuggestionSlices(state.popularListState),
  recentSearches: getRecentlySearches(state.recentSearches),
  realtimeSuggestions: state.realtimeSuggestions.data,
});

/** Returns the current suggestions of an instance, or `undefined` if it doesn't run. */
export const getSuggestionsStateFormEnv = (env: StateSource, instanceId: string) => {
  const state = suggestions.read(env, instanceId);
  return state && publicStateSelector(state);
};

type PressedBlock = {
  /** Name for analytics. Completions of the text have none, unless the assistant has generated them. */
  readonly block?: SearchBlock;
  readonly texts: readonly string[];
};

/** Returns the block that contained a pressed suggestion. */
export const getBlockSuggestions = (
  env: StateSource,
  instanceId: string,
  {index, block}: {readonly index: number; readonly block?: SearchBlock | undefined},
): PressedBlock => {
  const shown = getSuggestionsStateFormEnv(env, instanceId);
  if (!shown) return {texts: []};
  if (block === SearchBlock.RECENT) return {block, texts: shown.recentSearches.map(({value}) => value)};
  if (block === SearchBlock.POPULAR) return {block, texts: shown.popularSuggestions.map(({name}) => name)};
  const texts = shown.realtimeSuggestions.map(({searchResult}) => searchResult);
  return shown.realtimeSuggestions[index]?.isGenerated ? {block: SearchBlock.QUORIX, texts} : {texts};
};
