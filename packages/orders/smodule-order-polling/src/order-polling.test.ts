import type {AnswerType, Env} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {Msg} from './ids';
import {msgs} from './ids';
import type {OrderUpdate, State} from './state';
import {createInitialState} from './state';
import {update} from './update';

const ORDER = 'C1';
const reader = (moduleId: string) => ({moduleId, resultMsg: 'news' as AnswerType<OrderUpdate>});

const walk = (start: State, ...messages: readonly Msg[]) => {
  let [state, effects]: readonly [State, unknown] = [start, []];
  for (const message of messages) [state, effects] = update(message, state, {} as Env);
  return {state, text: JSON.stringify(effects)};
};

const answer = (state: string, ttl = 10) =>
  msgs.resultOrderState(makeAnswer({data: {order: {state}, ttl}}, ORDER));
const lost = msgs.resultOrderState(makeErrorAnswer(0, undefined, ORDER));
const pauseOf = (text: string) => Number(/"timeMs":(\d+)/.exec(text)?.[1]) / 1000;

const watched = walk(createInitialState(), msgs.subscribe(reader('page')));
const followed = walk(watched.state, msgs.startPolling({orderNumber: ORDER, state: 'ready'}));

it('reports each new state until the order is over, and then runs the saved effects', () => {
  expect(followed.text).toContain(`orders/${ORDER}/state`);
  const same = walk(followed.state, answer('ready', 7));
  expect(same.text).not.toContain('news');
  expect(pauseOf(same.text)).toBe(7);

  const moved = walk(same.state, answer('collecting'));
  expect(moved.text).toContain('"state":"collecting","isFinal":false');

  // A screen that has loaded the order before the last change is notified again.
  const late = walk(
    moved.state,
    msgs.startPolling({orderNumber: ORDER, state: 'ready'}),
    answer('collecting'),
  );
  expect(late.text).toContain('"state":"collecting"');

  const saved = msgs.saveOrderCompletedEffects({orderNumber: ORDER, effects: {type: 'one more'}});
  const again = msgs.saveOrderCompletedEffects({orderNumber: ORDER, effects: {type: 'bonuses'}});
  const over = walk(moved.state, saved, again, answer('shipped', 0));
  expect(over.text).toMatch(/"isFinal":true.*one more.*bonuses/);
  expect(over.text).not.toContain('timeMs');
  expect(over.state).toMatchObject({activePollings: [], orderCompletedEffects: {}});
});

it('polls less often while nothing responds, and stops if the order doesn’t exist', () => {
  const failed = walk(followed.state, answer('ready', 10), lost);
  expect(pauseOf(failed.text)).toBe(20);
  expect(pauseOf(walk(failed.state, lost, lost, lost, lost, lost).text)).toBe(120);
  expect(pauseOf(walk(failed.state, answer('ready', 10)).text)).toBe(10);
  const back = msgs.internetChanged({isInternetReachable: true});
  expect(walk(failed.state, back).text).toContain(`orders/${ORDER}/state`);
  expect(walk(failed.state, answer('ready', 10), back).text).toBe('[]');
  const unknown = msgs.resultOrderState(makeErrorAnswer(404, undefined, ORDER));
  expect(walk(followed.state, unknown).state.activePollings).toEqual([]);
});

it('follows a new order to its end, even if no screen shows it', () => {
  const placed = walk(createInitialState(), msgs.startPolling({orderNumber: ORDER, isNew: true}));
  const due = walk(placed.state, answer('ready'), msgs.fetchOrderState({orderNumber: ORDER}));
  expect(due.text).toContain(`orders/${ORDER}/state`);
  expect(walk(due.state, answer('shipped', 0)).text).toContain('BALANCE');
  // The order screen has usually started to poll before the order is reported as new. The bonuses are
  // reloaded anyway.
  expect(walk(followed.state, msgs.startPolling({orderNumber: ORDER, isNew: true})).text).toContain(
    'BALANCE',
  );

  // The order screen opens while the next request is a minute away. It must not wait that long.
  const idle = walk(due.state, answer('ready', 5));
  expect(pauseOf(idle.text)).toBe(60);
  const look = msgs.startPolling({orderNumber: ORDER, state: 'ready'});
  const opened = walk(idle.state, msgs.subscribe(reader('page')), look);
  expect(opened.text).toContain(`orders/${ORDER}/state`);
  expect(walk(opened.state, look).text).toBe('[]');
});

it('stops when nothing needs the state any more', () => {
  const due = msgs.fetchOrderState({orderNumber: ORDER});
  const left = walk(followed.state, answer('ready'), msgs.unsubscribe({moduleId: 'page'}));
  expect(walk(left.state, due)).toMatchObject({state: {activePollings: []}, text: '[]'});
  // The saved effects still wait for the end of the order, but there is no hurry.
  const saved = msgs.saveOrderCompletedEffects({orderNumber: ORDER, effects: []});
  expect(walk(left.state, saved, due).text).toContain('state');
  expect(pauseOf(walk(left.state, saved, answer('ready')).text)).toBe(60);

  const away = walk(followed.state, msgs.appStateChanged({prev: 'active', next: 'background'}));
  expect(away.text).not.toContain('state"');
  expect(walk(away.state, msgs.appStateChanged({prev: 'background', next: 'active'})).text).toContain(ORDER);
  expect(walk(followed.state, msgs.authChanged(false)).state).toEqual(createInitialState());
});

it.each([
  ['the subscriber itself', {moduleId: 'page'}],
  ['the runtime, because it doesn’t exist any more', {error: new Error('gone'), moduleID: 'page'}],
])('removes a subscriber after a message from %s', (_, data) => {
  const {state} = walk(watched.state, msgs.subscribe(reader('other')), msgs.subscribe(reader('page')));
  const ids = walk(state, msgs.unsubscribe(data)).state.subscribers.map(({moduleId}) => moduleId);
  expect(ids).toEqual(['other']);
});
