import type {Effects, Env, Update} from '@lmco/core-runtime';
import {none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {areBonusesSettled} from './bonuses';
import type {Flags} from './ids';
import type {LoadedState, State} from './state';

export type TermsEnv = Env<Flags>;

export const getTermsEventData = (state: State, {flags}: TermsEnv) => ({
  storeId: state.storeId,
  source: flags.source,
  renderId: state.renderId,
  initialSource: flags.initialSource,
  initialRenderId: flags.initialRenderId,
});

export const track = (
  eventName: string,
  state: State,
  env: TermsEnv,
  data: Readonly<Record<string, unknown>> = {},
): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData: {...getTermsEventData(state, env), ...data}});

/** Reports that the customer sees these terms. */
const dcsRendered = (state: LoadedState, env: TermsEnv): Effects =>
  track('Delivery Terms Rendered', state, env, {refreshId: state.refreshId});

/** Reports the content of the terms. It waits for the customer's bonuses, which may pay for the delivery. */
const dcsRenderedAnalytic = (state: LoadedState, env: TermsEnv): Effects => {
  const {conditions, shippingMethod, refreshId, isDeliveryForVaraZizirEnabled} = state;
  return track('Delivery Terms Viewed', state, env, {
    refreshId,
    shippingMethod,
    nextDelivery: conditions.nextDelivery?.kind,
    deliveryPrice: conditions.deliveryPrice,
    minCartAmount: conditions.minCartAmount,
    isSurge: conditions.isSurge,
    isOverweight: conditions.overweight.isOverload,
    isDeliveryForBonuses: isDeliveryForVaraZizirEnabled,
  });
};

/** `false` means that the terms were seen, but the event with their content is still pending. */
const markRendered = (state: LoadedState, isSent: boolean): LoadedState => ({
  ...state,
  isRenderedAnalyticsSentMap: {...state.isRenderedAnalyticsSentMap, [state.refreshId]: isSent},
});

/** Call it when the terms change or become visible. Each refresh is reported once. */
export const handleTermsChange = (
  state: State,
  env: TermsEnv,
  reportRender: boolean,
  effects: Effects = none(),
): Update<State> => {
  if (state.type !== 'loaded' || !reportRender || state.refreshId in state.isRenderedAnalyticsSentMap)
    return pair(state, effects);
  const isPriceKnown = areBonusesSettled(state, env);
  return pair(markRendered(state, isPriceKnown), [
    effects,
    dcsRendered(state, env),
    isPriceKnown ? dcsRenderedAnalytic(state, env) : none(),
  ]);
};

/** Call it when the amount that bonuses can pay has changed, because an event may be waiting for that. */
export const handleDeliveryForVektoStateChange = (
  state: State,
  env: TermsEnv,
  effects: Effects = none(),
): Update<State> => {
  if (state.type !== 'loaded' || state.isRenderedAnalyticsSentMap[state.refreshId])
    return pair(state, effects);
  if (!areBonusesSettled(state, env)) return pair(state, effects);
  return pair(markRendered(state, true), [effects, dcsRenderedAnalytic(state, env)]);
};
