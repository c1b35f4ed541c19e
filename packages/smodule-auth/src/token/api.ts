/*
 * Gives other modules their ways to the session: effects that send messages to the token module,
 * and direct reads of its state. Effects are only descriptions addressed to instanceModuleId and
 * do nothing until they are dispatched. The reads from env or a state provider don't start the
 * module, whereas compatApi spawns it first.
 */
import type {AnswerType, Env, Spawned, StateProvider} from '@lmco/core-runtime';
import {getSupervisor, makeDispatchEffect, waitUntil} from '@lmco/core-runtime';
import type {Msg, Session} from './messages';
import {makeAddSubscriberMsg, makeLogoutMsg, makeRemoveSubscriberMsg, makeSetSession} from './messages';
import {instanceModuleId, moduleDefinition} from './module';
import type {State} from './state';
import {EStateType, isAuthorized} from './state';

export const publicAuthApi = {
  /** The subscriber hears of every change, with whether somebody is signed in now. */
  subscribe: (moduleId: string, resultMsg: AnswerType<boolean>) =>
    makeDispatchEffect(makeAddSubscriberMsg(moduleId, resultMsg), instanceModuleId),
  unsubscribe: (moduleId: string) => makeDispatchEffect(makeRemoveSubscriberMsg(moduleId), instanceModuleId),
  setSession: (session: Session, extra?: unknown) =>
    makeDispatchEffect(makeSetSession(session, extra), instanceModuleId),
  logout: () => makeDispatchEffect(makeLogoutMsg(), instanceModuleId),
};

export const spawnModule = (): Spawned<State, Msg> => getSupervisor().spawn(moduleDefinition);

/** For code that can't wait for a message. */
export const compatApi = {isAuthorized: (): boolean => isAuthorized(spawnModule()[1].state.get())};

export const getIsAuthorizedFromEnv = (env: Pick<Env, 'state'>): boolean =>
  isAuthorized(env.state.get(instanceModuleId));

/**
 * A provider that has no state for the module passes undefined to isAuthorized, just as an env
 * without it does.
 */
export const selectIsAuthorizedFromStateProvider = (provider: StateProvider): boolean =>
  isAuthorized(provider.getStateForId(instanceModuleId)?.get());

/** A signed-in customer's first request already needs the token. */
export const makeSharedAuth = () => ({
  id: instanceModuleId as string,
  // The step finishes only when the state's type is READY, so steps that wait for it find the
  // stored token already read. A failed wait goes to reject.
  run: (resolve: () => void, reject: (error: unknown) => void): void => {
    const [, handle] = spawnModule();
    waitUntil(handle, ({type}) => type === EStateType.READY).then(() => resolve(), reject);
  },
});
