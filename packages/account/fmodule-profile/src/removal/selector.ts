import type {StateProvider} from '@lmco/core-runtime';
import {DEFAULT_CODE_LENGTH} from '@lmco/fmodule-authorization';
import {instanceModuleId as authId, isAuthorized} from '@lmco/smodule-auth';
import {makePhoneForDisplay, instanceModuleId as userInfoId} from '@lmco/smodule-user-info';
import type {State} from './state';

export const selector = (state: State, provider: StateProvider) => {
  const {code, codeError, codeRequestedAt, isLoading} = state;
  return {
    code,
    codeError,
    codeRequestedAt,
    /**
     * Whether to show a button that sends the code again. The last digit sends it automatically, so the
     * button is only needed after a failure.
     */
    canCheckAgain: code.length === DEFAULT_CODE_LENGTH && !codeError && !isLoading,
    phone: makePhoneForDisplay(provider.getStateForId(userInfoId)?.get()?.data.userInfo?.currentPhone ?? ''),
    isAuthorized: isAuthorized(provider.getStateForId(authId)?.get()),
  };
};
