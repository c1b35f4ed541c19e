/*
 * Checks the page list's state machine by sending one message to one state and comparing the next
 * state, the dispatched answers and the reported errors. `makeList` builds an update function
 * around a fake loader, and its `run` also executes the returned effect, so a single call covers
 * both the transition and the load that it starts. The fixtures are shared constants, and some
 * tests compare them by identity.
 */
import type {EffectFunction} from '@lmco/core-runtime';
import {describe, expect, it} from 'vitest';
import type {PageListState, PageState, PaginationMsg} from '../index';
import {
  EPageState,
  EState,
  getError,
  loadMoreMsg,
  newPageMsg,
  pageErrorMsg,
  refreshMsg,
  restartMsg,
  updatePagination,
} from '../index';

type Page = {readonly items: string; readonly state: PageState};
type State = PageListState<string>;

/** A list of letters. Its loader returns the requested page number as text, or fails after page 8. */
const makeList = (isComplete?: (value: string) => boolean) => {
  // Belongs to one `makeList` call, so errors add up over repeated runs of the same list but do
  // not leak into another one.
  const errors: unknown[] = [];
  const update = updatePagination<Page, string>(
    number => (number > 8 ? Promise.reject('no more') : Promise.resolve(page(String(number)))),
    error => errors.push(error),
    (state, {items}) => (state.type === EState.NewPageProgress ? state.data.value + items : items),
    ({state}) => state,
    isComplete && (value => (isComplete(value) ? EPageState.FullData : EPageState.Data)),
  );
  // Answers are collected but not fed back into `update`, so `after` is the state right after the
  // message, before any response is handled.
  const run = async (msg: PaginationMsg<Page>, state: State) => {
    const [after, effect] = update(msg, state);
    const answers: unknown[] = [];
    // A message that starts nothing yields an effect that is not a function, and `answers` then
    // stays empty.
    if (typeof effect === 'function') {
      await (effect as EffectFunction)(
        answer => answers.push(answer),
        () => {},
      );
    }
    return {after, answers, errors};
  };
  return run;
};

const page = (items: string, state: PageState = EPageState.Data): Page => ({items, state});
/**
 * The cast is needed because TypeScript cannot match a generic `type` to one member of the state
 * union.
 */
const shown = <T extends State['type']>(type: T, pageCount: number, value: string) =>
  ({type, data: {pageCount, value}}) as State;

const empty: State = {type: EState.Empty};
const firstLoad: State = {type: EState.EmptyProgress};
const restart: State = {type: EState.Restart};
const failed: State = {type: EState.EmptyError, data: {error: 'offline'}};
const retrying: State = {type: EState.EmptyErrorProgress, data: {error: 'offline'}};
/**
 * Two loaded pages with the value 'ab' are the base of all the fixtures with content, so the next
 * page is number 3 and appending 'c' gives 'abc'.
 */
const data = shown(EState.Data, 2, 'ab');
const more = shown(EState.NewPageProgress, 2, 'ab');
const full = shown(EState.FullData, 2, 'ab');
const refresh = shown(EState.Refresh, 2, 'ab');

describe('list with a page loader', () => {
  it.each([
    [
      refreshMsg,
      [
        [failed, retrying],
        [empty, firstLoad],
        [restart, firstLoad],
        [data, refresh],
        [more, refresh],
        [full, refresh],
      ],
    ],
    [
      restartMsg,
      [
        [failed, retrying],
        [empty, firstLoad],
        [data, restart],
        [more, restart],
        [full, restart],
      ],
    ],
    [loadMoreMsg, [[data, more]]],
  ] as const)(
    'changes the state and loads on $type, but ignores it in all other states',
    async (msg, moves) => {
      const run = makeList();
      for (const [from, to] of moves) {
        // Only loading more continues after the two loaded pages and asks for page 3. Each other
        // move starts again from page 1.
        const loaded = to === more ? 3 : 1;
        expect(await run(msg, from)).toMatchObject({
          after: to,
          answers: [newPageMsg(page(String(loaded)), loaded)],
        });
      }
      // Picks the states without a listed move by object identity, so the moves must use the
      // fixtures themselves and not equal copies.
      const resting = [empty, firstLoad, restart, failed, retrying, data, more, full, refresh].filter(
        state => !moves.some(([from]) => from === state),
      );
      // An empty `answers` proves that no load was started, which an unchanged state alone would
      // not show.
      for (const state of resting) expect(await run(msg, state)).toMatchObject({after: state, answers: []});
    },
  );

  // A response counts only if its number is the one the state waits for: 3 for `more`, 1 for
  // `firstLoad`, `retrying`, `restart` and `refresh`, and none for `data`. That is why page 3 is
  // dropped in `restart`.
  it.each([
    ['a first page', firstLoad, newPageMsg(page('x'), 1), shown(EState.Data, 1, 'x')],
    ['an only page', retrying, newPageMsg(page('x', EPageState.FullData), 1), shown(EState.FullData, 1, 'x')],
    [
      'an empty first page, dropping the old value',
      refresh,
      newPageMsg(page('', EPageState.Empty), 1),
      empty,
    ],
    ['a next page', more, newPageMsg(page('c'), 3), shown(EState.Data, 3, 'abc')],
    ['a last page', more, newPageMsg(page('c', EPageState.FullData), 3), shown(EState.FullData, 3, 'abc')],
    [
      'an empty next page as the end',
      more,
      newPageMsg(page('', EPageState.Empty), 3),
      shown(EState.FullData, 3, 'ab'),
    ],
    ['a page requested before a restart, by ignoring it', restart, newPageMsg(page('c'), 3), restart],
    ['a page that was not requested, by ignoring it', data, newPageMsg(page('c'), 3), data],
    ['a failure of an older request, by ignoring it', restart, pageErrorMsg('offline', 3), restart],
    ['a first failure', restart, pageErrorMsg('offline', 1), failed],
  ] as const)('handles %s', async (_name, from, msg, to) => {
    expect((await makeList()(msg, from)).after).toEqual(to);
  });

  it('keeps the content and reports the error when a later load fails', async () => {
    const failure = pageErrorMsg('offline', 1);
    expect(await makeList()(failure, refresh)).toMatchObject({after: data, errors: ['offline']});
    // With a value classifier that calls 'ab' complete, the failed refresh returns to the full
    // state. Without one, as in the line above, it returns to `data`.
    expect((await makeList(value => value === 'ab')(failure, refresh)).after).toEqual(full);
    expect(await makeList()(pageErrorMsg('offline', 3), more)).toMatchObject({
      after: data,
      errors: ['offline'],
    });
  });

  it('reports a failed load, and keeps the last error while it retries', async () => {
    // Eight loaded pages make the list ask for page 9, which is the first number that the fake
    // loader rejects.
    const {answers} = await makeList()(loadMoreMsg, shown(EState.Data, 8, ''));
    expect(answers).toEqual([pageErrorMsg('no more', 9)]);
    expect([getError(retrying), getError(data)]).toEqual(['offline', null]);
  });
});
