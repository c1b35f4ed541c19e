/*
 * Adds the session's token and sign-in flag to the env as getters, so each access reads the token
 * module's current state.
 */
import {getSupervisor, regEnvFields, untrack} from '@lmco/core-runtime';
import {instanceModuleId} from './token/module';
import type {State} from './token/state';
import {selectAccessToken} from './token/state';

const readToken = (): string | undefined => {
  const handle = getSupervisor().getModule<State>(instanceModuleId);
  // An empty or null token becomes undefined, which the check in isAuthorized relies on.
  return (handle && selectAccessToken(untrack(handle.state))) || undefined;
};

regEnvFields({
  get accessToken() {
    return readToken();
  },
  get isAuthorized() {
    return readToken() !== undefined;
  },
});
