import type {Env, ModuleHandle} from '@lmco/core-runtime';
import {waitUntil} from '@lmco/core-runtime';
import type {Msg} from './messages';
import {makeSetUserIdMsg} from './messages';
import {userIdInstanceModuleId, userIdModule} from './module';
import type {State} from './state';
import {EState} from './state';

export const spawnUserIdModule = userIdModule.spawn;

export const spawnOrGetUserIdStore = (): ModuleHandle<State, Msg> => spawnUserIdModule()[1];

export const publicUserIdApi = {
  /** For the module that loads the customer's profile and knows the id of this session. */
  setUserId: (userId: string | null) => userIdModule.send(makeSetUserIdMsg(userId)),
};

/** Returns the id of the signed-in customer. */
export const getUserIdFromEnv = (env: Pick<Env, 'state'>): string | null =>
  userIdModule.read(env)?.currentUserId ?? null;

export const makeSharedUserId = () => ({
  id: userIdInstanceModuleId,
  run: (resolve: () => void, reject: (error: unknown) => void): void => {
    waitUntil(spawnOrGetUserIdStore(), ({type}) => type === EState.Ready).then(() => resolve(), reject);
  },
});
