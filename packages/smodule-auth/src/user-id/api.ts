/*
 * Starts the user id module, reads the current id and lets the owner of the customer's record set
 * it. Setting goes through a message to userIdInstanceModuleId, and reading takes currentUserId
 * from the module's public state. A missing module and a missing id both read as null.
 */
import type {Env, ModuleHandle, Spawned} from '@lmco/core-runtime';
import {getSupervisor, makeDispatchEffect, waitUntil} from '@lmco/core-runtime';
import type {Msg} from './messages';
import {makeSetUserIdMsg} from './messages';
import {userIdInstanceModuleId, userIdModuleDefinition} from './module';
import type {State} from './state';
import {EState} from './state';

export const spawnUserIdModule = (): Spawned<State, Msg> => getSupervisor().spawn(userIdModuleDefinition);

export const spawnOrGetUserIdStore = (): ModuleHandle<State, Msg> => spawnUserIdModule()[1];

export const publicUserIdApi = {
  /** For the owner of the customer's record, who knows the id of this session. */
  setUserId: (userId: string | null) => makeDispatchEffect(makeSetUserIdMsg(userId), userIdInstanceModuleId),
};

/** The id of the signed-in customer. */
export const getUserIdFromEnv = (env: Pick<Env, 'state'>): string | null =>
  env.state.get(userIdInstanceModuleId)?.currentUserId ?? null;

export const makeSharedUserId = () => ({
  id: userIdInstanceModuleId as string,
  // Spawning happens inside run, so merely building the step starts nothing. It resolves without a
  // value once the state is Ready.
  run: (resolve: () => void, reject: (error: unknown) => void): void => {
    waitUntil(spawnOrGetUserIdStore(), ({type}) => type === EState.Ready).then(() => resolve(), reject);
  },
});
