import './recent-searches-store';
import type {Env} from '@lmco/core-runtime';
import {runMessagesWith} from '@lmco/core-runtime/testing';
import {deviceStore} from '@lmco/core-storage';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {parseSearchResultFragments} from './fragments';
import {msgs} from './messages';
import {RECENT_SEARCHES_KEY} from './recent-searches';
import {changeRecentSearches} from './recent-searches-store';
import {getRecentlySearches} from './selectors';
import {SuggestionTypeDTO} from './server';
import {makeInitialState, type State, type SuggestionsFlags} from './state';
import {update} from './update';

const env = {id: 'suggestions', flags: {storeId: 5}, currentTime: 7} as unknown as Env<SuggestionsFlags>;
const walk = runMessagesWith(update, env);
const start = makeInitialState({query: ''});

const answer = (query: string, texts: readonly string[], generated: readonly string[] = []) => {
  const completion = (list: readonly string[]) => ({completion: list.map(text => ({text}))});
  return msgs.receiveRealTimeSuggestions(
    makeAnswer(
      {
        suggests: [
          {type: SuggestionTypeDTO.COMPLETION_TYPE_TEXT, text: completion(texts)},
          {type: SuggestionTypeDTO.COMPLETION_TYPE_GPT, gpt: completion(generated)},
        ],
      },
      query,
    ),
  );
};
const shown = ({realtimeSuggestions: {type, data}}: State) => [type, ...data.map(item => item.searchResult)];

it.each([
  ['Молоко 3,2%', ' мол', ['[мол]', 'око 3,2%']],
  ['кока-кола', 'ко', ['[ко]', 'ка-', '[ко]', 'ла']],
  ['банан', 'банан', ['[банан]']],
  ['Груша', 'c++', ['груша']],
])('marks the typed text in "%s"', (suggestion, query, marked) => {
  const fragments = parseSearchResultFragments(suggestion, query);
  expect(fragments.map(({type, text}) => (type === 'bold' ? `[${text}]` : text))).toEqual(marked);
});

it('shows completions of the latest text only, without duplicates, and retries when the connection is back', () => {
  const typed = walk(start, msgs.requestRealTimeSuggestions('мо'), msgs.requestRealTimeSuggestions('мол'));
  expect(typed.effects).toContain('tenant_id=lumeco&sid=5');
  const afterLateResponse = walk(typed.state, answer('мо', ['морковь'])).state;
  expect(shown(afterLateResponse)).toEqual(['LOADING']);
  const ready = walk(
    afterLateResponse,
    answer('мол', ['молоко', 'молоко 3,2%'], ['молоко', 'молочный суп']),
  ).state;
  expect(shown(ready)).toEqual(['READY', 'молоко', 'молоко 3,2%', 'молочный суп']);

  const afterRequest = walk(ready, msgs.requestRealTimeSuggestions('моло')).state;
  const afterFailure = walk(
    afterRequest,
    msgs.receiveRealTimeSuggestions(makeErrorAnswer(0, undefined, 'моло')),
  ).state;
  expect(shown(afterFailure)[0]).toBe('FAILED');
  const back = walk(afterFailure, msgs.internetStatusChanged({isInternetReachable: true}));
  expect([shown(back.state)[0], back.effects]).toEqual([
    'LOADING',
    expect.stringContaining('suggestions?q='),
  ]);
  // After clearing the field, a late response is ignored.
  const afterClearing = walk(
    back.state,
    msgs.requestRealTimeSuggestions(''),
    answer('моло', ['молоко']),
  ).state;
  expect(shown(afterClearing)).toEqual(['INIT']);
});

it('stores the history so that two searches don’t overwrite each other’s changes', async () => {
  await deviceStore.setItem(RECENT_SEARCHES_KEY, '{"чай":1}');
  await Promise.all([
    changeRecentSearches(record => ({...record, 7: 5})),
    changeRecentSearches(record => ({...record, сыр: 3})),
    changeRecentSearches(record => ({...record, чай: 4})),
  ]);
  const stored = JSON.parse((await deviceStore.getItem(RECENT_SEARCHES_KEY))!);
  expect(getRecentlySearches(stored).map(({value}) => value)).toEqual(['7', 'чай', 'сыр']);

  await deviceStore.setItem(RECENT_SEARCHES_KEY, 'broken');
  await changeRecentSearches(record => ({...record, лук: 1}));
  expect(await deviceStore.getItem(RECENT_SEARCHES_KEY)).toBe('{"лук":1}');
});
