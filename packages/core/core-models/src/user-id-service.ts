import type {UserIdOwner, ZerpUserIdService} from './auth-services';
import {subscribeToZerpV2} from './store';

export const createZerpUserIdService = <State, Msg>({
  spawnUserIdModule,
  getUserId,
  makeSetUserIdMsg,
}: UserIdOwner<State, Msg>): ZerpUserIdService => {
  const [, handle] = spawnUserIdModule();
  const listeners = new Set<{readonly tell: (userId: string | null) => void}>();
  const readId = () => getUserId(handle.state.get());
  let known = readId();
  const dispose = subscribeToZerpV2(handle, state => {
    const userId = getUserId(state);
    if (userId === known) return;
    known = userId;
    for (const {tell} of [...listeners]) tell(userId);
  });
  return {
    getUserId: readId,
    setUserId: userId => handle.dispatch(makeSetUserIdMsg(userId)),
    onUserIdChanged: tell => {
      const entry = {tell};
      listeners.add(entry);
      return () => {
        listeners.delete(entry);
      };
    },
    dispose,
  };
};
