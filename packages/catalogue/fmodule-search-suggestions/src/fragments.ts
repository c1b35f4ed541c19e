import type {Fragment, RealtimeItem} from './state';

const clean = (text: string): string => text.toLowerCase().trim();

/** Splits a suggestion into fragments, and marks those that match the typed text. */
export const parseSearchResultFragments = (suggestion: string, query: string): readonly Fragment[] => {
  const typed = clean(query);
  const pieces = clean(suggestion).split(typed);
  return pieces.flatMap((text, index): readonly Fragment[] => [
    ...(text ? [{type: 'default', text} as const] : []),
    ...(index < pieces.length - 1 ? [{type: 'bold', text: typed} as const] : []),
  ]);
};

export const makeRealtimeItem = (text: string, query: string, isGenerated: boolean): RealtimeItem => ({
  searchResult: text,
  searchResultFragments: parseSearchResultFragments(text, query),
  isGenerated,
});
