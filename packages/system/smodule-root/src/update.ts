import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Update} from '@lmco/core-runtime';
import {makeDelayedDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import type {RootEnv} from './env';
import {makeOpenDeeplinkMsg, returnToDeeplinks} from './links/messages';
import * as links from './links/update';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {stepUpdater} from './state';

const ACTIVATION_TIMER = '@smodule-root/activation';

const awaitActivation = ({id, appActiveTimeoutMs}: RootEnv): Effects =>
  makeDelayedDispatchEffect(msgs.AppActivated(), id, {timeMs: appActiveTimeoutMs, id: ACTIVATION_TIMER});

export const init = (env: RootEnv): Update<State> => {
  const [deepLinkState, effects] = links.init(env);
  return pair({steps: [], appStartHandled: false, deepLinkState}, [
    returnToDeeplinks(effects),
    makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.AppStateChanged.type}),
    env.appState === 'active' ? awaitActivation(env) : none(),
  ]);
};

export const update = makeUpdate<State, Msg, RootEnv>({
  DeeplinkMsg: (state, {subMsg}, env) => {
    const [deepLinkState, effects] = links.update(subMsg, state.deepLinkState, env);
    return pair(deepLinkState === state.deepLinkState ? state : {...state, deepLinkState}, effects);
  },

  SignedInForLink: (state, {extra}, env) => {
    const link = extra as Parameters<typeof makeOpenDeeplinkMsg>[0];
    const [deepLinkState, effects] = links.update(makeOpenDeeplinkMsg(link), state.deepLinkState, env);
    return pair({...state, deepLinkState}, effects);
  },

  // The system may start the app in the background, before a push has opened it.
  AppStateChanged: (state, {next: appState}, env) =>
    pair(state, appState === 'active' && !state.appStartHandled ? awaitActivation(env) : none()),

  AppActivated: state =>
    state.appStartHandled
      ? next(state)
      : pair({...state, appStartHandled: true}, returnToDeeplinks(links.handleRootStartup())),

  StepStarted: (state, {id}) => next(stepUpdater(state, {id, status: 'started'})),
  StepCompleted: (state, {id}) => next(stepUpdater(state, {id, status: 'completed'})),
  StepFailed: (state, {id, error}) => next(stepUpdater(state, {id, status: 'failed', error})),
});
