import type {UserIdOwner, ZerpUserIdService} from './auth-services';
import {subscribeToZerpV2} from './store';

export const createZerpUserIdService = <State, Msg>({
  spawnUserIdModule,
  getUserId,
  makeSetUserIdMsg,
}: UserIdOwner<State, Msg>): ZerpUserIdService => {
  const [, handle] = spawnUserIdModule();
  const listeners = new Set<{readonly notify: (userId: string | null) => void}>();
  const readId = () => getUserId(handle.state.get());
  let lastUserId = readId();
  const dispose = subscribeToZerpV2(handle, state => {
    const userId = getUserId(state);
    if (userId === lastUserId) return;
    lastUserId = userId;
    for (const {notify} of [...listeners]) notify(userId);
  });
  return {
    getUserId: readId,
    setUserId: userId => handle.dispatch(makeSetUserIdMsg(userId)),
    onUserIdChanged: notify => {
      const entry = {notify};
      listeners.add(entry);
      return () => {
        listeners.delete(entry);
      };
    },
    dispose,
  };
};
