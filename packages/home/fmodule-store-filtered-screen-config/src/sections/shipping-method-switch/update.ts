import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  makeCancelDispatch,
  makeDelayedDispatchEffect,
  makeUpdate,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import {
  availableShippingMethodKindsParse,
  type ShippingTab,
  StoreFiltersHttpSchema,
} from '@lmco/fmodule-store-filtered-screen';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {selectHasPickupPointFromModule} from '@lmco/smodule-pickup-points';
import {getSectionPath, notifyScreen, type SectionFlags} from '../section';
import type {Msg} from './messages';
import {msgs} from './messages';

export type State = {
  readonly isLoading: boolean;
  /** The request has failed. The screen repeats it at the next opportunity. */
  readonly hasFailed?: boolean;
  readonly tabs: readonly ShippingTab[];
  readonly selectedTab: string;
  /** The delivery method that was last reported to the screen. */
  readonly reportedMethod: string;
};

type SwitchEnv = Env<SectionFlags>;

/** In milliseconds. Customers who try several tabs shouldn't load the list of each. */
const SWITCH_DEBOUNCE_MS = 250;

const load = (env: SwitchEnv): Effects => [
  publicHttpApi.abort(env.id),
  publicHttpApi.get({
    path: getSectionPath(env.flags),
    schema: StoreFiltersHttpSchema,
    requestId: env.id,
    invoker: {moduleId: env.id, resultMsg: msgs.recieveShippingMethodData.type},
  }),
];

export const init = (env: SwitchEnv): Update<State> => {
  const {shippingMethod} = env.flags;
  return pair(
    {isLoading: true, tabs: [], selectedTab: shippingMethod, reportedMethod: shippingMethod},
    load(env),
  );
};

export const onDispose = (_: State, {id}: SwitchEnv): Effects => [
  makeCancelDispatch(id),
  publicHttpApi.abort(id),
];

const report = (state: State, value: string, env: SwitchEnv): Update<State> =>
  pair(
    {...state, selectedTab: value, reportedMethod: value},
    value === state.reportedMethod
      ? none()
      : notifyScreen({type: 'ShippingMethodSwitch', value}, env.flags.onChangeInvoker),
  );

export const update = makeUpdate<State, Msg, SwitchEnv>({
  recieveShippingMethodData: (state, received) => {
    const answer = readAnswer(received);
    const kinds = answer.ok ? answer.success.data.availableShippingMethodKinds : undefined;
    const tabs = kinds && availableShippingMethodKindsParse(kinds, selectHasPickupPointFromModule());
    return next({...state, isLoading: false, hasFailed: !answer.ok, tabs: tabs ?? state.tabs});
  },

  shippingMethodChanged: (state, selectedTab, {id}) =>
    pair(
      {...state, selectedTab},
      makeDelayedDispatchEffect(msgs.shippingMethodDebounceChanged(selectedTab), id, {
        timeMs: SWITCH_DEBOUNCE_MS,
        id,
      }),
    ),

  shippingMethodDebounceChanged: report,

  resetShippingMethod: (state, _, env) => {
    const {defaultShippingMethod = 'courier'} = env.flags;
    const [reset, effects] = report(state, defaultShippingMethod, env);
    return pair(reset, [makeCancelDispatch(env.id), effects]);
  },

  reloadShippingMethods: (state, _, env) => pair({...state, isLoading: true}, load(env)),
});
