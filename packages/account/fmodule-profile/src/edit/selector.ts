import type {StateProvider} from '@lmco/core-runtime';
import {instanceModuleId as authId, isAuthorized} from '@lmco/smodule-auth';
import type {State} from './state';

export const selector = (state: State, provider: StateProvider) => ({
  state,
  isAuthorized: isAuthorized(provider.getStateForId(authId)?.get()),
});
