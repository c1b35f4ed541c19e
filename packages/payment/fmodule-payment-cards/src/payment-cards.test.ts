import type {Env} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {getCardName} from './card-name';
import type {Msg} from './messages';
import {makeRefreshMsg, makeRemoveCardClickedMsg, makeRemoveCardMsg, msgs} from './messages';
import type {CreditCardsAnswer} from './server';
import type {State} from './state';
import {selector} from './state';
import {init, update} from './update';

const card = (id: number) => ({id, lastDigits: `441${id}`}) as CreditCardsAnswer['creditCards'][number];
const answer = makeAnswer({creditCards: [card(1), card(2)]});
const env = {id: 'cards'} as Env;

const open = () => {
  let [state]: readonly [State, unknown] = init(env);
  const send = (...messages: readonly Msg[]) => {
    let done = '';
    for (const message of messages) {
      const [after, effects] = update(message, state, env);
      state = after;
      done += JSON.stringify(effects);
    }
    return done;
  };
  return {send, see: () => selector(state)};
};

it('removes a card after a confirmation, and reloads the list if the response is lost', () => {
  const {send, see} = open();
  expect(see().isShowFullScreenLoader).toBe(true);
  send(msgs.LOAD_ALL_CARDS_RESPONSE(answer));
  expect(send(makeRemoveCardClickedMsg(1, 'MIR', '4411', false))).toMatch(/SHOW_REMOVE_CARD_ALERT.*4411/);

  expect(send(makeRemoveCardMsg(1))).toContain('credit_cards/1');
  expect(see()).toMatchObject({isShowLoader: true, cards: [{id: 1}, {id: 2}]});
  const lost = msgs.REMOVE_CARD_RESPONSE(makeErrorAnswer(0, undefined, 1));
  expect(send(lost)).toContain('"GET"');
  expect(send(msgs.REFRESH_RESPONSE(answer))).toContain('Попробуйте ещё раз');
  expect(see()).toMatchObject({isShowLoader: false, cards: [{id: 1}, {id: 2}]});

  send(makeRemoveCardMsg(1), lost);
  expect(send(msgs.REFRESH_RESPONSE(makeAnswer({creditCards: [card(2)]})))).toBe('[]');
  expect(see().cards).toEqual([card(2)]);
  send(makeRemoveCardMsg(2), msgs.REMOVE_CARD_RESPONSE(makeAnswer(undefined as never, 2)));
  expect(see().cards).toEqual([]);
});

it('retries a list that failed to load', () => {
  const {send, see} = open();
  send(msgs.LOAD_ALL_CARDS_RESPONSE(makeErrorAnswer(500)));
  expect(see().isErrorContent).toBe(true);
  expect(send(makeRefreshMsg())).toContain('credit_cards');
  expect(see().isShowFullScreenLoader).toBe(true);
  send(msgs.LOAD_ALL_CARDS_RESPONSE(answer), makeRefreshMsg());
  expect(see()).toMatchObject({isRefreshing: true, cards: []});
});

it('formats the names of cards', () => {
  const translate = () => 'Бизнес';
  expect([getCardName(translate, '4410'), getCardName(translate, '4410', true)]).toEqual([
    ' •••• 4410',
    'Бизнес  •••• 4410',
  ]);
});
