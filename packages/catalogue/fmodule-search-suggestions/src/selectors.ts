import type {StateSource} from '@lmco/core-runtime';
import {SearchBlock, suggestions} from './ids';
import type {RecentSearches} from './recent-searches';
import type {PopularPhrase} from './server';
import type {RecentItem, State} from './state';

const MAX_COUNT_SUGGESTIONS_ITEMS = 5;
const MOST_POPULAR = 12;

/** A selector that gives the same list for the same state draws nothing anew. */
const remember = <From extends object, To>(select: (from: From) => To) => {
  const known = new WeakMap<From, {readonly value: To}>();
  return (from: From): To => {
    const before = known.get(from);
    if (before) return before.value;
    const value = select(from);
    known.set(from, {value});
    return value;
  };
};

/** The latest first. Their order in the record says nothing: texts like "7" stand before all others there. */
export const getRecentlySearches = remember((record: RecentSearches): readonly RecentItem[] =>
  Object.entries(record)
    .sort(([, one], [, other]) => other - one)
    .slice(0, MAX_COUNT_SUGGESTIONS_ITEMS)
    .map(([value]) => ({value})),
);

export const getSuggestionSlices = remember(({data}: State['popularListState']): readonly PopularPhrase[] =>
  data.popularSuggestions.slice(0, MOST_POPULAR),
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

/** What an instance suggests now; nothing when it doesn't run. */
export const getSuggestionsStateFormEnv = (env: StateSource, instanceId: string) => {
  const state = suggestions.read(env, instanceId);
  return state && publicStateSelector(state);
};

type PressedBlock = {
  /** How analytics call it; completions of the text have no name, unless the assistant has made them up. */
  readonly block?: SearchBlock;
  readonly texts: readonly string[];
};

/** The block in which a suggestion stood when it was pressed. */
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
