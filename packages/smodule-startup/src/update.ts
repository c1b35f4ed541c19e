import type {Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeRunAfterInteractionsWithTimeoutEffect} from '@lmco/effects-animation';
import {publicSplashApi} from '@lmco/fmodule-splash';
import {makeFinishCustomTransactionEffect, makeStartTransactionEffect} from '@lmco/smodule-monitoring';
import type {NavigationState} from '@lmco/smodule-navigation';
import {makeResetEffect} from '@lmco/smodule-navigation';
import {publicRootApi} from '@lmco/smodule-root';
import type {StartupEnv} from './api';
import {chooseStage, navigationOfStage} from './coordinate';
import {makeSyncDataEffect} from './effects';
import type {Msg} from './messages';
import {msgs} from './messages';
import {EAppStage} from './stages';
import type {State} from './state';
import {
  EStateType,
  emptyIdleStateUpdater,
  idleStateUpdater,
  initialStateUpdater,
  navigationStateUpdater,
  syncingStateUpdater,
} from './state';

export const STARTUP_TRANSACTION = 'startup';

/** Applies a navigation state now, or keeps it until the navigation can take it. */
export const handleNavigation = (state: State, navigationState: NavigationState): Update<State> =>
  state.data.isNavigationReady
    ? pair(navigationStateUpdater(state), [
        makeResetEffect(navigationState),
        makeRunAfterInteractionsWithTimeoutEffect({resultMsg: msgs.NavigationReady.type}),
      ])
    : pair(navigationStateUpdater(state, navigationState), none());

/** Decides where the app opens. Before a sync has ended there is nothing to decide by. */
export const coordinate = (state: State, env: StartupEnv): Update<State> => {
  if (state.type !== EStateType.Idle) return pair(state, none());
  const stage = chooseStage(state, env);
  const needToHandleDeeplink = stage !== EAppStage.ERROR;
  return handleNavigation({...state, data: {...state.data, needToHandleDeeplink}}, navigationOfStage(stage));
};

/** The decision needs the ended sync and the started transaction: whichever comes last makes it. */
export const handleTransactionStarted = (
  state: State,
  env: StartupEnv,
  transactionName: string,
): Update<State> => {
  const named = {...state, data: {...state.data, transactionName}} as State;
  if (named.type !== EStateType.Syncing) return coordinate(named, env);
  return pair({...named, data: {...named.data, startAfterSync: true}}, none());
};

const startTransaction = makeStartTransactionEffect({
  name: STARTUP_TRANSACTION,
  resultMsg: msgs.TransactionStarted.type,
});

const awaitStart = (state: State, isStartAwaited: boolean): State =>
  ({...state, data: {...state.data, isStartAwaited}}) as State;

/** The first screen asks as soon as it shows, while the services may still be on their way. */
const begin = (state: State, env: StartupEnv): Update<State> => {
  if (env.flags.areServicesComing()) return next(awaitStart(state, true));
  // Services that didn't come up can't be asked where to open.
  if (!env.flags.areServicesUp()) return coordinate(emptyIdleStateUpdater(state), env);
  const {isNavigationReady, isSplashHidden} = state.data;
  return pair(syncingStateUpdater({isNavigationReady, isSplashHidden}), [
    startTransaction,
    makeSyncDataEffect({resultMsg: msgs.DataSyncEnd.type}),
  ]);
};

export const init = (): Update<State> => pair(initialStateUpdater(), none());

export const update = makeUpdate<State, Msg, StartupEnv>({
  HandleStartup: (state, _data, env) => begin(state, env),

  ServicesSettled: (state, _data, env) =>
    state.data.isStartAwaited ? begin(awaitStart(state, false), env) : next(state),

  TransactionStarted: (state, {name}, env) => handleTransactionStarted(state, env, name),

  SpanStarted: state => pair(state, none()),

  DataSyncEnd: (state, result, env) => {
    if (state.type !== EStateType.Syncing) return pair(state, none());
    // Without the sync's data the app still opens, on its main pages.
    const idle = result.ok ? idleStateUpdater(state, result.success) : emptyIdleStateUpdater(state);
    return state.data.startAfterSync ? coordinate(idle, env) : pair(idle, none());
  },

  NavigationReady: state => {
    const ready = {...state, data: {...state.data, isNavigationReady: true}} as State;
    if (ready.initialNavigationState) return handleNavigation(ready, ready.initialNavigationState);
    if (ready.type !== EStateType.Idle || !state.data.isNavigationReady) return pair(ready, none());
    // With nothing left to apply, this answers the reset to the chosen stage: the customer sees it.
    const {needToHandleDeeplink, isSplashHidden} = ready.data;
    return pair({...ready, data: {...ready.data, needToHandleDeeplink: false, isSplashHidden: true}}, [
      isSplashHidden ? none() : publicSplashApi.hide(),
      needToHandleDeeplink
        ? [
            publicRootApi.appStarted(),
            publicRootApi.handleInitialDeeplink(),
            makeFinishCustomTransactionEffect({transactionName: STARTUP_TRANSACTION}),
          ]
        : none(),
    ]);
  },
});
