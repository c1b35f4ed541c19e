import {getSupervisor, regEnvFields, untrack} from '@lmco/core-runtime';
import type {AuthState} from '@lmco/smodule-auth';
import {instanceModuleId as authModuleId, selectAccessToken} from '@lmco/smodule-auth';
import {apiClient} from '@lmco/smodule-http';
import {checkAccessToken, getAuth} from '@lmco/smodule-session';
import {makeRefreshUserInfoMsg, instanceModuleId as userInfoModuleId} from '@lmco/smodule-user-info';
import {createFakeAuthModelEffects, createFakeAuthModelFactory, createFakeAuthRepository} from './model';

const fakeAuthRepository = createFakeAuthRepository();
const {fakeAccessToken} = fakeAuthRepository;

const readRealToken = (): string | undefined => {
  const handle = getSupervisor().getModule<AuthState>(authModuleId);
  return (handle && selectAccessToken(untrack(handle.state))) || undefined;
};

/** From now on, requests are sent with the fake token if there is one. */
export const enableFakeToken = (): void => {
  regEnvFields({
    get accessToken() {
      return fakeAccessToken() ?? readRealToken();
    },
  });
  let isSessionWatched = false;
  fakeAccessToken.subscribe(() => {
    // Loads the customer whose token it is, so that the app shows their data.
    getSupervisor().dispatch(userInfoModuleId, makeRefreshUserInfoMsg());
    if (isSessionWatched) return;
    isSessionWatched = true;
    // The panel may be closed when the tester signs out.
    getAuth().onAuthChange(isAuthorized => {
      if (!isAuthorized && fakeAccessToken() !== null) fakeAccessToken(null);
    });
  });
};

export const createFakeAuthModel = () => {
  const authService = getAuth();
  const effects = createFakeAuthModelEffects({checkAccessToken: checkAccessToken(apiClient), authService});
  return createFakeAuthModelFactory(effects, {fakeAuthRepository, authService})();
};
