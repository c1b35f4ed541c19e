import {regEffect} from '@lmco/core-runtime';
import {toError} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {appleId} from './apple';
import type {AppleAnswer, AppleRefusal} from './messages';
import {effects} from './messages';

const CANCELLED = 'ERR_REQUEST_CANCELED';

regEffect(effects.fetchAppleAuthParams, async ({data: {resultMsg}}, dispatch) => {
  const isAvailable = await appleId.isAvailable().catch(() => false);
  dispatch({type: resultMsg, data: {isAvailable}});
});

const login = async (): Promise<AppleAnswer> => {
  const {authorizationCode: code, fullName, user} = await appleId.login();
  const status = await appleId.getCredentialState(user);
  if (!code) throw new Error('Apple id auth has failed: code is empty');
  if (status !== 'authorized') throw new Error(`Not authorized via apple id: status=${status}`);
  return {code, firstName: fullName?.givenName ?? undefined, lastName: fullName?.familyName ?? undefined};
};

regEffect(effects.appleIdAuth, async ({data: {successMsg, errorMsg}}, dispatch) => {
  try {
    dispatch({type: successMsg, data: await login()});
  } catch (reason) {
    const error = toError(reason);
    // Always respond, because a loader is shown until then.
    const data: AppleRefusal = {error, isCancelled: 'code' in error && error.code === CANCELLED};
    dispatch({type: errorMsg, data});
    ErrorMonitor.captureException(error);
  }
});
