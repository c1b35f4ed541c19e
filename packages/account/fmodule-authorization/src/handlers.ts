import {getSupervisor, regEffect, waitUntil} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {instanceModuleId as analyticsId, makeTrackEventMsg} from '@lmco/smodule-analytics';
import {whenSessionSettled} from '@lmco/smodule-auth';
import type {UserInfoState} from '@lmco/smodule-user-info';
import {EUserInfoState, getUserInfoFromState, instanceModuleId as userInfoId} from '@lmco/smodule-user-info';
import {effects} from './effects';
import {
  effects as analyticsEffects,
  getUserInfoAnalyticParams,
  loginErrorAnalyticsHelpers,
  loginEventsCreator,
} from './login-analytics';
import type {SentCodeFields} from './state';

const loadCipher = () => import('./cipher/encipher');
/** In a browser, the encryption code loads over the network while the customer waits. */
const CIPHER_LOADING_TIMEOUT_MS = 15_000;

// If loading fails now, it is repeated when the customer requests a code.
regEffect(effects.prepareCipher, () => {
  loadCipher().catch(() => {});
});

regEffect(effects.encipherPhone, async ({data: {msg, failureMsg, phone, cipherKeyPhone}}, dispatch) => {
  try {
    const cipher = await Promise.race([loadCipher(), delay(CIPHER_LOADING_TIMEOUT_MS)]);
    if (!cipher) throw new Error('The code for encryption did not load');
    dispatch({type: msg, data: cipher.encryptDigits(phone, cipherKeyPhone)});
  } catch (error) {
    if (failureMsg) dispatch({type: failureMsg});
    throw error;
  }
});

let sentCode: SentCodeFields | null = null;
regEffect(effects.keepSentCode, ({data}) => {
  sentCode = data;
});
regEffect(effects.awaitStoredSession, async ({data: {resultMsg}}, dispatch) => {
  await whenSessionSettled();
  dispatch({type: resultMsg});
});
regEffect(effects.recallSentCode, ({data: {resultMsg}}, dispatch) => {
  if (sentCode) dispatch({type: resultMsg, data: sentCode});
});

const events = loginEventsCreator((name, data) =>
  getSupervisor().dispatch(analyticsId, makeTrackEventMsg(name, data)),
);

/**
 * Maximum wait for the customer's profile. Without it, the event has fewer details but is still sent before
 * the customer may leave.
 */
const PROFILE_TIMEOUT_MS = 5000;

/** Returns the customer's profile, which loads only after the session has been stored. */
const waitForProfile = async () => {
  await whenSessionSettled();
  const userInfo = getSupervisor().getModule<UserInfoState>(userInfoId);
  const known = userInfo && waitUntil(userInfo, ({type}) => type !== EUserInfoState.Loading);
  return getUserInfoFromState(await Promise.race([known, delay(PROFILE_TIMEOUT_MS).then(() => null)]));
};

regEffect(
  analyticsEffects.trackLogin,
  async ({data: {b2b, registration, promoTermsAccepted, dataShareAccepted, ...params}}) => {
    const isAfterError = loginErrorAnalyticsHelpers.getLoginErrorState();
    loginErrorAnalyticsHelpers.setLoginSuccess();
    const customer = await waitForProfile();
    events.login({
      ...params,
      ...(customer && getUserInfoAnalyticParams(customer)),
      b2b: Boolean(b2b),
      registration: Boolean(registration),
      isAfterError,
      promoTermsAccepted,
      dataShareAccepted,
    });
  },
);

regEffect(analyticsEffects.trackLoginFailed, ({data}) => {
  loginErrorAnalyticsHelpers.setLoginError();
  events.loginFailed(data);
});
