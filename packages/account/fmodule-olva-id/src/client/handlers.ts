import type {OlvaIdReturn, SavingsModule} from '@lmco/core-device';
import {NativePackagesPlatform, regNativePackages} from '@lmco/core-device';
import {regEffect} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {isNetworkError, NETWORK_ERROR_MESSAGE} from '@lmco/smodule-http';
import {bankPage} from './bank-page';
import {getSavingsModule} from './client';
import {effects} from './effects';
import {INTERNAL_ERROR} from './returns';

const CLIENT_VERSION = '1.0.0';

/** Some phones report the URL a moment after the app is in the foreground again. */
const RETURN_URL_DELAY_MS = 500;

// A build with the bank's SDK registers that instead.
if (!NativePackagesPlatform.savings)
  regNativePackages({savings: getSavingsModule(undefined, CLIENT_VERSION)});

const getClient = (): SavingsModule => {
  const client = NativePackagesPlatform.savings?.module;
  if (!client) throw new Error('The client of the bank is missing');
  return client;
};

regEffect(effects.setUrl, ({data: url}) => getClient().setUrl(url));

regEffect(effects.getVerifyParams, async ({data: {successMsg, failureMsg}}, dispatch) => {
  try {
    dispatch({type: successMsg, data: await getClient().getVerifyParams()});
  } catch (error) {
    dispatch({type: failureMsg});
    throw error;
  }
});

regEffect(effects.goToPartnerSSO, ({data: partner}) => getClient().goToPartnerSSO(partner));

regEffect(effects.visitBank, async ({data}, dispatch, addOnDispose) => {
  const {redirectUrl, notes, resultMsg} = data;
  const client = getClient();
  const kept = bankPage.getReturnedVisit()?.visit;
  const isBack = kept?.redirectUrl === redirectUrl;
  let isAnswered = false;
  let visit = isBack ? kept : {redirectUrl, notes, nonce: ''};
  let stop = (): void => {};
  const answer = (returned?: OlvaIdReturn): void => {
    if (isAnswered) return;
    isAnswered = true;
    stop();
    dispatch({type: resultMsg, data: {returned, visit}});
  };
  try {
    if (!isBack) visit = {...visit, ...(data.verifyParams ?? (await client.getVerifyParams()))};
    stop = client.addListener(answer);
    addOnDispose(stop);
    // The page has reloaded with the bank's response in its URL. The new listener receives it now.
    if (isBack) return;
    bankPage.store({visit});
    await client.loginWithSavingsID(visit);
    if (!isAnswered) await delay(RETURN_URL_DELAY_MS);
    answer();
  } catch (error) {
    const isOffline = isNetworkError(error);
    answer({
      isSuccess: false,
      url: '',
      errorDescription: isOffline ? NETWORK_ERROR_MESSAGE : INTERNAL_ERROR,
    });
    if (!isOffline) throw error;
  }
});

regEffect(effects.checkAppToken, async ({data: {resultMsg}}, dispatch) => {
  const appToken = await getClient()
    .checkAppTokenForValid()
    .catch(() => '');
  dispatch({type: resultMsg, data: appToken});
});

regEffect(effects.deleteAppToken, () => getClient().logout());
