import type {Env, Spawned, StateProvider} from '@lmco/core-runtime';
import {getSupervisor, makeDispatchEffect} from '@lmco/core-runtime';
import type {Msg, Subscription} from './messages';
import {makeRefreshUserInfoMsg, makeSubscribeMsg, makeUnsubscribeMsg} from './messages';
import {instanceModuleId, moduleDefinition, moduleId} from './module';
import {isUserAuthorizedByOlvaId} from './record';
import type {LoadedState, State} from './state';
import {getUserInfoFromState, isLoadedUserInfoState} from './state';

export const publicApiUserInfo = {
  subscribe: (subscription: Subscription) =>
    makeDispatchEffect(makeSubscribeMsg(subscription), instanceModuleId),
  /** Spelled so, together with its key. */
  unsubcribe: (subscriber: {readonly moduleID: string}) =>
    makeDispatchEffect(makeUnsubscribeMsg(subscriber), instanceModuleId),
  refreshUserInfo: () => makeDispatchEffect(makeRefreshUserInfoMsg(), instanceModuleId),
};

type WithState = Pick<Env, 'state'>;

export const getUserInfoFromEnv = (env: WithState): State | undefined => env.state.get(instanceModuleId);

export const getUserInfoReadyFromEnvOptional = (env: WithState): LoadedState | null => {
  const state = getUserInfoFromEnv(env);
  return isLoadedUserInfoState(state) ? state : null;
};

/** For features that run only while the record is there. */
export const getUserInfoReadyFromEnv = (env: WithState): LoadedState => {
  const state = getUserInfoReadyFromEnvOptional(env);
  if (!state) throw new Error(`Module ${moduleId} hasnt been initialzed yet`);
  return state;
};

const isByOlvaId = (state: State | undefined): boolean => {
  const userInfo = getUserInfoFromState(state);
  return userInfo !== null && isUserAuthorizedByOlvaId(userInfo);
};

export const isUserAuthorizedByOlvaIdFromEnv = (env: WithState): boolean =>
  isByOlvaId(getUserInfoFromEnv(env));

export const isUserAuthorizedByOlvaIdFromStateProvider = (provider: StateProvider): boolean =>
  isByOlvaId(provider.getStateForId(instanceModuleId)?.get());

export const spawnUserInfoModule = (): Spawned<State, Msg> => getSupervisor().spawn(moduleDefinition);

/** The record comes while the app is already open. */
export const makeSharedUserInfo = () => ({
  id: instanceModuleId as string,
  run: (resolve: () => void): void => {
    spawnUserInfoModule();
    resolve();
  },
});
