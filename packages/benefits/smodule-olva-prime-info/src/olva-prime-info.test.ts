import type {Env} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {Msg} from './ids';
import {msgs} from './ids';
import type {State} from './state';
import {selectPublicState} from './state';
import {init, update} from './update';

const env = (isAuthorized: boolean) => ({isAuthorized}) as Env;

const walk = (start: State, messages: readonly Msg[], isAuthorized = true) => {
  let [state, effects]: readonly [State, unknown] = [start, []];
  for (const message of messages) [state, effects] = update(message, state, env(isAuthorized));
  return {state, shown: selectPublicState(state), text: JSON.stringify(effects)};
};

const received = (answer: unknown) => msgs.PRIME_INFO_RECEIVED(answer as never);
const subscribed = received(
  makeAnswer({data: {controlLink: 'https://olva/prime', subscription: {kind: 'PRIME_PLUS'}}}),
);
const [begun] = init(env(true));
const follow = (resultMsg: string) => msgs.subscribeOnStateChange({moduleId: 'sale', resultMsg});

it('reports every response, keeps its data while requesting it again, and removes it on sign-out', () => {
  expect(selectPublicState(begun)).toMatchObject({isLoaded: false, isOlvaPrimeSubscriptionActive: false});
  const known = walk(begun, [follow('CHANGED'), follow('RETURNED'), subscribed]);
  expect(known.shown).toMatchObject({
    isLoaded: true,
    isOlvaPrimeSubscriptionActive: true,
    packetName: 'prime_plus',
    controlLink: 'https://olva/prime',
  });
  expect(known.text).toMatch(/CHANGED.*RETURNED/);
  expect(walk(known.state, [subscribed]).text).toContain('CHANGED');
  const lost = walk(known.state, [msgs.refetch(), received(makeErrorAnswer(0, {}))]);
  expect([lost.shown, lost.text.includes('CHANGED')]).toEqual([known.shown, true]);
  const left = walk(known.state, [msgs.authChanged(false)], false);
  expect(left.shown).toMatchObject({isLoaded: true, isOlvaPrimeSubscriptionActive: false});
  expect(left.shown.controlLink).toBeUndefined();
  expect(left.text).toMatch(/abort.*CHANGED/);
});

it('ends the loading state for guests, and if the first request fails', () => {
  expect(selectPublicState(init(env(false))[0]).isLoaded).toBe(true);
  const failed = walk(begun, [follow('CHANGED'), received(makeErrorAnswer(500, {}))]);
  expect([failed.shown.isError, failed.text.includes('CHANGED')]).toEqual([true, true]);
  const none = walk(failed.state, [received(makeAnswer({data: {controlLink: ''}}))]).shown;
  expect(none).toMatchObject({
    isLoaded: true,
    isOlvaPrimeSubscriptionActive: false,
    packetName: 'prime_basic',
  });
});
