/*
 * Prepares a completion for display by cutting it up at the typed text, ignoring case and outer
 * spaces.
 */
import type {Fragment, RealtimeItem} from './state';

const clean = (text: string): string => text.toLowerCase().trim();

/** Splits a suggestion into fragments, and marks those that match the typed text. */
export const parseSearchResultFragments = (suggestion: string, query: string): readonly Fragment[] => {
  // `split` returns the texts around the matches, so a bold piece follows each of them but the
  // last. "Oat milk" with "oat" gives "" and " milk", hence bold "oat", then default " milk".
  const cleanQuery = clean(query);
  const textAroundQuery = clean(suggestion).split(cleanQuery);
  return textAroundQuery.flatMap((text, index): readonly Fragment[] => [
    ...(text ? [{type: 'default', text} as const] : []),
    ...(index < textAroundQuery.length - 1 ? [{type: 'bold', text: cleanQuery} as const] : []),
  ]);
};

export const makeRealtimeItem = (text: string, query: string, isGenerated: boolean): RealtimeItem => ({
  searchResult: text,
  searchResultFragments: parseSearchResultFragments(text, query),
  isGenerated,
});
