import {makeRealtimeItem} from './fragments';
import type {PopularAnswer, PopularPhrase, RealtimeAnswer} from './server';
import {isTextSuggestion} from './server';
import type {RealtimeItem} from './state';

/** Converts the response to rows. Of several rows with the same text, only the first one stays. */
export const toRealtimeItems = ({suggests}: RealtimeAnswer, query: string): readonly RealtimeItem[] => {
  const items = new Map<string, RealtimeItem>();
  for (const suggestion of suggests) {
    const isText = isTextSuggestion(suggestion);
    const {completion} = isText ? suggestion.text : suggestion.gpt;
    for (const {text} of completion) {
      if (!items.has(text)) items.set(text, makeRealtimeItem(text, query, !isText));
    }
  }
  return [...items.values()];
};

/** Also supports older responses, which contain the queries without pictures. */
export const toPopularPhrases = ({suggestion}: PopularAnswer): readonly PopularPhrase[] => {
  const {searchPhrases, searches} = suggestion;
  return searchPhrases?.length ? searchPhrases : (searches ?? []).map(name => ({name, icon: undefined}));
};
