import type {Effects, Env} from '@lmco/core-runtime';
import {provideEnv} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {analyticsEffects} from './analytics';
import type {ReplacementPoliciesFlags} from './ids';
import type {Msg} from './messages';
import {makeReloadPressedMsg, makeReplacementButtonPressedMsg, makeValueSelectedMsg, msgs} from './messages';
import type {State} from './state';
import {init, update} from './update';

const call = {id: 1, description: 'Позвонить мне'};
const remove = {id: 4, description: 'Убрать из заказа'};

it('offers the policies from the server, and writes the choice into the checkout form', () => {
  const env: Env<ReplacementPoliciesFlags> = provideEnv('policies', {formInstanceId: 'form'});
  let [state, effects]: readonly [State, Effects] = init(env);
  const send = (msg: Msg) => {
    [state, effects] = update(msg, state, env);
    return JSON.stringify(effects);
  };
  expect(JSON.stringify(effects)).toContain('replacement_policies');

  // A retry is only possible after a failure.
  send(msgs.PoliciesReceived(makeErrorAnswer(500)));
  expect(state).toEqual({type: 'Error', data: {formInstanceId: 'form'}});
  expect(send(makeReloadPressedMsg())).toContain('replacement_policies');
  expect(send(makeReloadPressedMsg())).not.toContain('replacement_policies');
  send(msgs.PoliciesReceived(makeAnswer({replacementPolicies: [call, remove]})));
  expect(state).toMatchObject({type: 'Ready', data: {replacementPolicies: [call, remove]}});

  expect(send(makeReplacementButtonPressedMsg())).toContain('"instanceID":"policies"');
  expect(send(makeValueSelectedMsg(remove))).toMatch(/"replacementPolicy".*4/);
});

it('reports nothing without an order', () => {
  expect(analyticsEffects.replacementSelectionStarted(undefined)).toEqual([]);
  expect(analyticsEffects.replacementOptionSelected(null, call.description)).toEqual([]);
});
