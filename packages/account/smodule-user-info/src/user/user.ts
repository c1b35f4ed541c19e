import {waitUntilCondition} from '@lmco/core-models';
import type {Observable} from '@lmco/core-utils';
import {distinctUntilChanged, map} from '@lmco/core-utils';
import type {Auth} from '@lmco/smodule-session';
import {makeRefreshUserInfoMsg, makeSetUserInfoMsg} from '../messages';
import type {UserInfo} from '../server';
import {EState, getUserInfoFromState} from '../state';
import type {UserChanges, UserHandlers} from './requests';
import type {UserStore} from './store';

/** "User" of the older services: the signed-in customer. */
export type User = {
  readonly Auth: Auth;
  readonly getUserInfo: () => UserInfo | null;
  readonly userInfoObservable: () => Observable<UserInfo | null>;
  /** Fetches the record anew; a guest has none. */
  readonly syncUserInfo: () => Promise<UserInfo | null>;
  /** Saves what was edited; the rest stays as it is. */
  readonly editUserInfo: (changes: Partial<UserChanges>) => Promise<UserInfo>;
};

export const createUser = ({
  Auth,
  userHandlers,
  userStore,
}: {
  readonly Auth: Auth;
  readonly userHandlers: Pick<UserHandlers, 'putUserInfo'>;
  readonly userStore: UserStore;
}): User => {
  const {state, dispatch} = userStore;
  const getUserInfo = () => getUserInfoFromState(state.deref());
  const syncUserInfo = async () => {
    dispatch(makeRefreshUserInfoMsg());
    const ended = await waitUntilCondition(state, ({type}) => type !== EState.Loading);
    if (ended.type === EState.Error) throw new Error('The record of the customer could not be loaded');
    return getUserInfoFromState(ended);
  };
  return {
    Auth,
    getUserInfo,
    userInfoObservable: () => state.asObservable().pipe(map(getUserInfoFromState), distinctUntilChanged()),
    syncUserInfo,
    editUserInfo: async changes => {
      // Another device or tab may have changed the rest of it.
      const current = await syncUserInfo();
      if (!current) throw new Error('Nobody is signed in');
      const {email, firstName, lastName} = current;
      const saved = await userHandlers.putUserInfo({email, firstName, lastName, ...changes});
      dispatch(makeSetUserInfoMsg(saved));
      return saved;
    },
  };
};
