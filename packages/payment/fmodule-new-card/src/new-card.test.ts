import type {Env} from '@lmco/core-runtime';
import {answerType} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {beforeEach, expect, it, vi} from 'vitest';
import type {BoundCard, Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {selector} from './state';
import {APP_CONFIG_ERROR, init, onDispose, update} from './update';

const config = vi.hoisted((): {authorizeCreditCardDomain?: string; authorizeCreditCardPath?: string} => ({}));
vi.mock('@lmco/smodule-app-config', () => ({getAppConfigFromEnv: () => config}));

const flags: Flags = {
  source: 'checkout',
  invoker: {moduleId: 'tools', resultMsg: answerType<BoundCard>('bound')},
};
const env = {id: 'card', flags, currentTime: 0} as {-readonly [Key in keyof Env<Flags>]: Env<Flags>[Key]};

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
  return {send, see: () => selector(state), leave: () => JSON.stringify(onDispose(state, env))};
};

const session = msgs.sessionReceived(makeAnswer({session: 's 1'}));
const card = {id: 5, corporate: false, paymentTool: {id: 12, name: 'MIR 4410'}};
const cards = makeAnswer({creditCards: [card]} as never, '12');
const PAGE = 'https://cards.bank.test/bind';

beforeEach(() => {
  Object.assign(config, {authorizeCreditCardDomain: 'cards.bank.test', authorizeCreditCardPath: '/bind'});
});

it('returns a card that the server knows', () => {
  const {send, see} = open();
  expect(see()).toMatchObject({isLoading: true, error: null, loadedData: null});
  send(session);
  expect(see().loadedData).toEqual({uri: `${PAGE}?session=s%201`});
  expect(send(msgs.addressChanged(`${PAGE}/success?payment_tool_id=12`))).toContain('credit_cards');
  expect(send(msgs.cardsReceived(cards))).toContain(
    '{"type":"bound","data":{"paymentToolUri":"12","name":"MIR 4410","data":{"bankName":null,"corporateCard":false}}}',
  );
});

it.each([
  ['the connection is back', makeErrorAnswer(0, undefined, '12'), 60_000],
  ['the server knows it', makeAnswer({creditCards: []} as never, '12'), 10_000],
])('requests a new card until %s, but not forever', (_, answer, maxWait) => {
  const {send} = open();
  send(session, msgs.addressChanged(`${PAGE}/success?payment_tool_id=12`));
  expect(send(msgs.cardsReceived(answer))).toContain('"type":"cardsDue","data":"12"');
  expect(send(msgs.cardsDue('12'))).toContain('credit_cards');
  env.currentTime += maxWait;
  expect(send(msgs.cardsReceived(answer))).not.toContain('cardsDue');
});

it('reloads the payment tools if the customer leaves before the server knows the new card', () => {
  const {send, leave} = open();
  send(session);
  expect(leave()).not.toContain('refresh');
  send(msgs.addressChanged(`${PAGE}/success?payment_tool_id=12`));
  // The bank's last page can fail to load without a connection.
  send(msgs.pageFailed(), msgs.cardsReceived(makeAnswer({creditCards: []} as never, '12')));
  expect(leave()).toContain('refresh');
  send(msgs.cardsReceived(cards));
  expect(leave()).not.toContain('refresh');
});

it('adds no card for a made-up ID', () => {
  const {send} = open();
  send(session, msgs.addressChanged(`${PAGE}/success?payment_tool_id=13`));
  env.currentTime += 10_000;
  expect(send(msgs.cardsReceived(makeAnswer({creditCards: [card]} as never, '13')))).not.toContain('bound');
});

it.each([
  'https://evil.test/success?payment_tool_id=12',
  'https://cards.bank.test.evil.test/bind/success?payment_tool_id=12',
  'http://cards.bank.test/bind/success?payment_tool_id=12',
  `${PAGE}/success`,
  `${PAGE}?next=/success&payment_tool_id=12`,
])('does not take %s for the end of the page', url => {
  const {send} = open();
  send(session);
  expect(send(msgs.addressChanged(url))).toBe('[]');
});

it('shows that adding the card has failed, and returns no card', () => {
  const {send} = open();
  send(session);
  const done = send(msgs.addressChanged(`${PAGE}/failure`));
  expect(done).toContain('PaymentToolsErrorModal');
  expect(done).not.toContain('bound');
});

it('reloads a page that failed, and fails if its URL isn’t configured', () => {
  const {send, see} = open();
  send(msgs.sessionReceived(makeErrorAnswer(0)));
  expect(see()).toMatchObject({isFailed: true, loadedData: null});
  expect(send(msgs.reload())).toContain('credit_cards/session');
  // A page that stays open for long expires at the bank, but a result that it has already returned counts.
  expect(send(session, msgs.reload())).toContain('credit_cards/session');
  send(session, msgs.addressChanged(`${PAGE}/success?payment_tool_id=12`));
  expect(send(msgs.reload())).toBe('[]');
  config.authorizeCreditCardPath = undefined;
  expect(open().see().error).toBe(APP_CONFIG_ERROR);
});
