import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {publicFormApi} from '@lmco/smodule-form';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {analyticsEffects} from './analytics';
import type {ReplacementPoliciesFlags} from './ids';
import {FORM_FIELD, MODAL_REPLACEMENT_POLICIES} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {ReplacementPolicyResponseHttpSchema} from './server';
import type {State} from './state';

type PoliciesEnv = Env<ReplacementPoliciesFlags>;

const load = ({id: moduleId}: PoliciesEnv): Effects =>
  publicHttpApi.get({
    path: Paths.checkout.ReplacementPolicies(),
    schema: ReplacementPolicyResponseHttpSchema,
    invoker: {moduleId, resultMsg: msgs.PoliciesReceived.type},
  });

export const init = (env: PoliciesEnv): Update<State> =>
  pair({type: 'Loading', data: {formInstanceId: env.flags.formInstanceId}}, load(env));

export const update = makeUpdate<State, Msg, PoliciesEnv>({
  PoliciesReceived: ({data: {formInstanceId}}, answer) => {
    const read = readAnswer(answer);
    return next(
      read.ok
        ? {
            type: 'Ready',
            data: {formInstanceId, replacementPolicies: read.success.replacementPolicies},
          }
        : {type: 'Error', data: {formInstanceId}},
    );
  },
  ReloadPressed: (state, _, env) =>
    state.type === 'Error' ? pair({type: 'Loading', data: state.data}, load(env)) : next(state),
  ReplacementButtonPressed: (state, _, env) =>
    pair(state, makeNavigateEffect({name: MODAL_REPLACEMENT_POLICIES, params: {instanceID: env.id}})),
  ModalOpened: (state, _, env) =>
    pair(state, analyticsEffects.replacementSelectionStarted(getCurrentOrderFromEnv(env))),
  /** The order receives the choice with the whole form, when it is placed. */
  ValueSelected: (state, {id, description}, env) =>
    pair(state, [
      publicFormApi.updateFieldValue({
        fieldName: FORM_FIELD,
        value: id,
        instanceId: state.data.formInstanceId,
      }),
      analyticsEffects.replacementOptionSelected(getCurrentOrderFromEnv(env), description),
      makeCloseScreenEffect(MODAL_REPLACEMENT_POLICIES),
    ]),
  GoBack: state => pair(state, makeCloseScreenEffect(MODAL_REPLACEMENT_POLICIES)),
});
