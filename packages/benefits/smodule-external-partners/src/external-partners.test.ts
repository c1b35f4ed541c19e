import type {Env} from '@lmco/core-runtime';
import {next, regModuleDefinition} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it, vi} from 'vitest';
import {createExternalPartnersContainer} from './container';
import type {Msg, State} from './ids';
import {externalPartners, msgs} from './ids';
import {hasSubscriptionByKind} from './selectors';
import {init, update} from './update';

const env = {isAuthorized: true} as Env;
const load = msgs.LOAD_PARTNERS();
const received = (...services: readonly (readonly [kind: string, active?: boolean])[]) =>
  msgs.PARTNERS_RECEIVED(
    makeAnswer({
      services: services.map(([kind, active], id) => ({
        id,
        kind,
        name: '',
        text: '',
        link: '',
        logoUrl: null,
        discountType: '',
        ...(active !== undefined && {
          subscription: {id: '7', active, beginsDate: '2026-01-01', expiredDate: '2026-02-01'},
        }),
      })),
    }) as never,
  );
const lost = msgs.PARTNERS_RECEIVED(makeErrorAnswer(0) as never);

const walk = (...messages: readonly Msg[]): State =>
  messages.reduce((state, message) => update(message, state, env)[0], init()[0]);

it.each<[string, readonly Msg[], State['type'], boolean]>([
  ['none until the list has loaded', [load], 'LOADING', false],
  [
    'that of the first partner of the kind',
    [received(['taxi', false], ['olva_prime', true])],
    'LOADED',
    true,
  ],
  [
    'not that of the second partner of the kind',
    [received(['olva_prime', false], ['olva_prime', true])],
    'LOADED',
    false,
  ],
  ['none for a partner without a subscription', [received(['olva_prime'])], 'LOADED', false],
  ['the previous one after a lost response', [received(['olva_prime', true]), load, lost], 'LOADED', true],
  ['none if the first response is lost', [load, lost], 'INIT', false],
  ['none after a sign-out', [received(['olva_prime', true]), msgs.authChanged(false)], 'INIT', false],
])("finds the customer's active subscription: %s", (_, messages, type, hasSubscription) => {
  const state = walk(...messages);
  const from = {state: {get: () => state}} as unknown as Env;
  expect([state.type, hasSubscriptionByKind(from, 'olva_prime')]).toEqual([type, hasSubscription]);
});

it('notifies its subscribers of each change', () => {
  const subscriber = {moduleId: 'modal', resultMsg: 'CHANGED'};
  const state = walk(msgs.SUBSCRIBE_ON_STATE_CHANGE(subscriber));
  for (const message of [load, received(), lost, msgs.authChanged(true)])
    expect(JSON.stringify(update(message, state, env)[1])).toContain('CHANGED');
});

it('tells analytics who has a subscription, and updates that with the list', async () => {
  regModuleDefinition(
    externalPartners.define({
      init: () => next(init()[0]),
      update: (message, state) => next(update(message, state, env)[0]),
    }),
  );
  const setIsPrimeUser = vi.fn();
  const {externalPartnersUseCase} = createExternalPartnersContainer({
    analyticsContextService: {setIsPrimeUser},
  });
  const look = () => [
    externalPartnersUseCase.hasSubscriptionByKind('olva_prime'),
    setIsPrimeUser.mock.lastCall,
  ];
  await vi.waitFor(() => expect(externalPartners.find()?.state.get().type).toBe('LOADING'));
  expect(look()).toEqual([false, [false]]);
  externalPartners.dispatch(received(['taxi'], ['olva_prime', true]));
  expect(look()).toEqual([true, [true]]);
  externalPartners.dispatch(msgs.authChanged(false));
  expect(look()).toEqual([false, [false]]);
});
