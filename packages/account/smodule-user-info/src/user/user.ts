import {waitUntilCondition} from '@lmco/core-models';
import type {Observable} from '@lmco/core-utils';
import {distinctUntilChanged, map} from '@lmco/core-utils';
import type {Auth} from '@lmco/smodule-session';
import {makeRefreshUserInfoMsg, makeSetUserInfoMsg} from '../messages';
import type {UserInfo} from '../server';
import {EState, getUserInfoFromState} from '../state';
import type {UserChanges} from './changes';
import type {UserHandlers} from './requests';
import type {UserStore} from './store';

/** The signed-in customer, for older services. */
export type User = {
  readonly Auth: Auth;
  readonly getUserInfo: () => UserInfo | null;
  readonly userInfoObservable: () => Observable<UserInfo | null>;
  /** Loads the profile again. Resolves with null for a guest. */
  readonly syncUserInfo: () => Promise<UserInfo | null>;
  /** Saves the changes and keeps the other fields. */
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
      // Load the profile first, because another device or tab may have changed other fields.
      const current = await syncUserInfo();
      if (!current) throw new Error('No customer is signed in');
      const {email, firstName, lastName} = current;
      const saved = await userHandlers.putUserInfo({email, firstName, lastName, ...changes});
      dispatch(makeSetUserInfoMsg(saved));
      return saved;
    },
  };
};
