import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {getIsAgeConfirmed, publicAdultApi} from '@lmco/smodule-adult';
import {getCurrentOrderFromEnv, publicApi as publicOrderApi} from '@lmco/smodule-current-order';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {getPrereplacementsInfoFromEnv} from '@lmco/smodule-prereplacements';
import {analyticEffects} from './analytics';
import {CHECKOUT_PRODUCT_LIST} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {makeSnippets} from './snippets';
import type {State} from './state';

const read = (env: Env): State => ({
  snippets: makeSnippets(
    getCurrentOrderFromEnv(env),
    getPrereplacementsInfoFromEnv(env)?.prereplacementsData,
    getIsAgeConfirmed(env),
  ),
});

// Awaits its feature: smodule-prereplacements. It then tells of a new choice by `preReplacementsUpdated`.
export const initHandler = (env: Env): Update<State> =>
  pair(read(env), [
    publicOrderApi.subscribeOrder(env.id, msgs.orderUpdated.type),
    // Pictures of goods for adults are blurred until then.
    publicAdultApi.addSubscriber(msgs.orderUpdated.type, env.id),
  ]);

export const onDispose = (_: State, env: Env): Effects => [
  publicOrderApi.removeSubscribeOrder(env.id),
  publicAdultApi.removeSubscriber(env.id),
];

export const updateHandler = makeUpdate<State, Msg, Env>({
  /** A placed order is no longer the current one while its page still slides away. */
  orderUpdated: (state, _, env) => next(getCurrentOrderFromEnv(env) ? read(env) : state),
  preReplacementsUpdated: (state, _, env) => next(getCurrentOrderFromEnv(env) ? read(env) : state),
  snippetPress: (state, index) =>
    state.snippets[index]
      ? pair(state, [
          analyticEffects.snippetPress(state, index),
          makeNavigateEffect({name: CHECKOUT_PRODUCT_LIST, params: {index}}),
        ])
      : next(state),
  snippetRendered: (state, index) => pair(state, analyticEffects.snippetRendered(state, index)),
  productRendered: (state, item) => pair(state, analyticEffects.productRendered(item)),
});
