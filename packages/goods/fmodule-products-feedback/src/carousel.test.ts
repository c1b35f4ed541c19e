import type {Effects, Env} from '@lmco/core-runtime';
import {answerType, isSingleEffect} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {init, onDispose, update} from './update';

const product = {sku: 'sku', storeId: 1, title: 'Кефир'};
const env = {
  id: 'carousel',
  flags: {
    items: [
      {...product, offerId: 5},
      {...product, offerId: 6, score: 4},
    ],
    allRated: {moduleId: 'list', resultMsg: answerType('allRated')},
  },
} as unknown as Env<Flags>;

type Plain = {readonly type: string; readonly data: {readonly msg?: {readonly type: string}}};
const flatten = (effects: Effects): readonly Plain[] =>
  Array.isArray(effects) ? effects.flatMap(flatten) : isSingleEffect(effects) ? [effects as Plain] : [];
const walk = (start: State, ...messages: readonly Msg[]) => {
  let [state, effects]: readonly [State, Effects] = [start, []];
  const all: Plain[] = [];
  for (const message of messages) {
    [state, effects] = update(message, state, env);
    all.push(...flatten(effects));
  }
  return {
    state,
    looks: state.data.items.map(item => item.state),
    sent: all.map(({data}) => data?.msg?.type),
    text: JSON.stringify(all),
  };
};
const [begun] = init(env);
const [id, rated] = ['5', '6'];
const press = msgs.rate({id, score: 5});

it('thanks for the rating, offers to write a review and moves on to the next product', () => {
  expect(begun.data.items.map(({state}) => state)).toEqual(['rating', 'review']);
  const slip = msgs.rate({id, score: 2});
  const pressed = walk(begun, slip, press, press);
  expect(pressed.sent).toEqual(['toggleToThanks', 'toggleToThanks']);
  // The rating counts even if the customer closes the screen before the thanks appear.
  expect(JSON.stringify(onDispose(pressed.state, env))).toContain('\\"score\\":5');
  const thanked = walk(pressed.state, msgs.toggleToThanks({id}));
  expect(thanked.text).toContain('\\"score\\":5');
  expect(JSON.stringify(onDispose(thanked.state, env))).not.toContain('score');
  expect(thanked.looks).toEqual(['thanks', 'review']);
  const {state, looks} = walk(thanked.state, msgs.toggleToReview({id}), msgs.autoScroll({id}));
  expect([looks, state.data.currentIndex]).toEqual([['review', 'review'], 1]);
  expect(walk(state, msgs.autoScroll({id}), msgs.autoScroll({id: rated})).state).toBe(state);
});

it('sends a rating once more if the response is lost, and resets it if that fails too', () => {
  const sent = walk(begun, press, msgs.rateSent(makeAnswer(null, {id}))).state;
  expect(sent.data.items[0]?.rating).toBe(5);
  const sending = walk(begun, press, msgs.toggleToThanks({id})).state;
  const retried = walk(sending, msgs.rateSent(makeErrorAnswer(0, undefined, {id})));
  expect(retried.state).toBe(sending);
  expect(retried.text).toContain('\\"score\\":5');
  const lost = walk(sending, msgs.rateSent(makeErrorAnswer(0, undefined, {id, isRetry: true})));
  expect(lost.state.data.items[0]).toMatchObject({state: 'rating', rating: undefined});
  expect(lost.text).not.toContain('score');
});

it('removes a reviewed product, and reports when none are left', () => {
  const written = (productId: string) =>
    msgs.canPostFeedbackUpdated({
      canPostFeedback: false,
      reason: 'feedback-already-exists',
      productId: Number(productId),
    });
  const {state, sent} = walk(begun, written(rated));
  expect(state.data.items).toHaveLength(1);
  expect(sent).not.toContain('allRated');
  expect(walk(state, written(id)).sent).toContain('allRated');
});
