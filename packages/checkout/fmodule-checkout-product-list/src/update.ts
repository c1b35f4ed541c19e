import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeCancelDispatch, makeDelayedDispatchEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {getIsAgeConfirmed, publicAdultApi} from '@lmco/smodule-adult';
import {getCurrentOrderFromEnv, publicApi as publicOrderApi} from '@lmco/smodule-current-order';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {getPrereplacementsInfoFromEnv, publicPrereplacementsApi} from '@lmco/smodule-prereplacements';
import {analyticEffects} from './analytics';
import {CHECKOUT_PRODUCT_LIST} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {makeSnippets} from './snippets';
import type {State} from './state';

const read = (env: Env): State => {
  const prereplacements = getPrereplacementsInfoFromEnv(env);
  const isForCheckout = prereplacements?.source === 'checkout';
  return {
    snippets: makeSnippets(
      getCurrentOrderFromEnv(env),
      isForCheckout ? prereplacements.prereplacementsData : undefined,
      getIsAgeConfirmed(env),
    ),
    isBannerShown: prereplacements?.isBannerProductListShown === false,
  };
};

/** The screen renders first, because the data about goods that may run out is less urgent. */
const REPLACEMENTS_DELAY_MS = 500;

export const initHandler = (env: Env): Update<State> =>
  pair(read(env), [
    publicOrderApi.subscribeOrder(env.id, msgs.orderUpdated.type),
    // Photos of goods for adults are blurred until the customer confirms their age.
    publicAdultApi.addSubscriber(msgs.orderUpdated.type, env.id),
    publicPrereplacementsApi.makeSubscribePrereplacements({
      moduleId: env.id,
      resultMsg: msgs.preReplacementsUpdated.type,
    }),
    makeDelayedDispatchEffect(msgs.requestPreReplacements(), env.id, {
      timeMs: REPLACEMENTS_DELAY_MS,
      id: env.id,
    }),
  ]);

export const onDispose = (_: State, env: Env): Effects => [
  publicOrderApi.removeSubscribeOrder(env.id),
  publicAdultApi.removeSubscriber(env.id),
  publicPrereplacementsApi.makeRemoveSubscribePrereplacements({moduleId: env.id}),
  makeCancelDispatch(env.id),
];

export const updateHandler = makeUpdate<State, Msg>({
  /** A placed order is no longer the current one, but the screen is still visible while it closes. */
  orderUpdated: (state, _, env) => next(getCurrentOrderFromEnv(env) ? read(env) : state),
  preReplacementsUpdated: (state, _, env) => next(getCurrentOrderFromEnv(env) ? read(env) : state),
  requestPreReplacements: state => pair(state, publicPrereplacementsApi.makeFetchPrereplacements()),
  closeBanner: state => pair(state, publicPrereplacementsApi.makeBannerViewed()),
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
