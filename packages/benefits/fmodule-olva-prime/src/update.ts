import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {publicOlvaPrimeNativeSaleApi} from '@lmco/fmodule-olva-prime-native-sale';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {
  makeOpenUrlInAppBrowserEffect,
  makeSubscribeInAppBrowserEffect,
  mayOpenPage,
} from '@lmco/smodule-browser';
import {publicExternalPartnersApi, readExternalPartners} from '@lmco/smodule-external-partners';
import {ENABLE_PRIME, FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import {publicOlvaPrimeInfoApi, readOlvaPrimeInfo} from '@lmco/smodule-olva-prime-info';
import {publicRootApi} from '@lmco/smodule-root';
import {isOlvaIdMissing} from '@lmco/smodule-user-info';
import {OLVA_PRIME_MODAL} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {OlvaPrimeModalHttpSchema} from './server';
import type {State} from './state';
import {isSubscriber, selectExternalPartnerData, selectPrimeInfoData, updateTypeWhenLoaded} from './state';

const requestContent = ({id}: Env): Effects =>
  publicHttpApi.get({
    path: Paths.OlvaPrimeService.Modal(),
    schema: OlvaPrimeModalHttpSchema,
    replacesPrevious: true,
    invoker: {moduleId: id, resultMsg: msgs.contentReceived.type},
  });

/** Requests what is missing: the content, and the subscription if its last request failed. */
const load = (before: State, env: Env): Update<State> => {
  const info = readOlvaPrimeInfo(env);
  const state = updateTypeWhenLoaded({
    ...before,
    type: 'LOADING',
    externalPartner: selectPrimeInfoData(info),
  });
  return pair(state, [
    state.modalData ? none() : requestContent(env),
    info?.isError ? publicOlvaPrimeInfoApi.refetch() : none(),
  ]);
};

/**
 * Reloads everything, because the subscription may have been cancelled. The known data stays visible
 * meanwhile.
 */
const renew = (state: State, env: Env): Update<State> =>
  pair(state, state.type === 'READY' ? [requestContent(env), publicOlvaPrimeInfoApi.refetch()] : none());

const openLink = (link: string): Effects =>
  mayOpenPage(link) ? makeOpenUrlInAppBrowserEffect({url: link}) : publicRootApi.openDeepLink({url: link});

export const init = (env: Env): Update<State> => {
  const [state, effects] = load(
    {
      type: 'LOADING',
      modalData: null,
      externalPartner: null,
      enabledPrime: FeatureFlagServiceInstance.getIsFeatureFlagEnabled(ENABLE_PRIME),
    },
    env,
  );
  return pair(state, [
    makeWhileAliveEffect(
      publicOlvaPrimeInfoApi.subscribeOnStateChange({
        moduleId: env.id,
        resultMsg: msgs.primeInfoChanged.type,
      }),
      publicOlvaPrimeInfoApi.unsubscribeFromStateChange({moduleId: env.id}),
    ),
    makeSubscribeInAppBrowserEffect({resultMsg: msgs.browserChanged.type}),
    makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.appStateChanged.type}),
    effects,
  ]);
};

export const update = makeUpdate<State, Msg>({
  contentReceived: (state, received) => {
    const answer = readAnswer(received);
    if (answer.ok) return next(updateTypeWhenLoaded({...state, modalData: answer.success}));
    return next(state.type === 'READY' ? state : {...state, type: 'ERROR'});
  },
  primeInfoChanged: (state, _, env) => {
    const info = readOlvaPrimeInfo(env);
    const known = selectPrimeInfoData(info) ?? state.externalPartner;
    if (info?.isError && !known)
      // The list of partners also contains the subscription.
      return pair(state, [
        makeWhileAliveEffect(
          publicExternalPartnersApi.subscribeOnStateChange({
            moduleId: env.id,
            resultMsg: msgs.partnersChanged.type,
          }),
          publicExternalPartnersApi.unsubscribeOnStateChange(env.id),
        ),
        publicExternalPartnersApi.load(),
      ]);
    const after = updateTypeWhenLoaded({...state, externalPartner: known});
    // The content for subscribers is different, so it is requested again.
    const isOther = state.type === 'READY' && isSubscriber(after) !== isSubscriber(state);
    return pair(after, isOther ? requestContent(env) : none());
  },
  partnersChanged: (state, _, env) => {
    const externalPartner = state.externalPartner ?? selectExternalPartnerData(env);
    if (externalPartner) return next(updateTypeWhenLoaded({...state, externalPartner}));
    return next(readExternalPartners(env)?.type === 'LOADING' ? state : {...state, type: 'ERROR'});
  },
  browserChanged: (state, {status}, env) => (status === 'closed' ? renew(state, env) : next(state)),
  appStateChanged: (state, change, env) => (change.next === 'active' ? renew(state, env) : next(state)),
  retry: (state, _, env) => load(state, env),

  primeInfoModalOpened: (state, source) =>
    pair(
      state,
      publicAnalyticsApi.trackEvent({
        eventName: 'Olva Raraz Info Modal Opened',
        eventData: {source, isPrimeUser: isSubscriber(state)},
      }),
    ),

  pressAction: (state, _, env) => {
    if (!isSubscriber(state))
      return pair(
        state,
        isOlvaIdMissing(env)
          ? publicOlvaPrimeNativeSaleApi.attachBankId('profile')
          : publicOlvaPrimeNativeSaleApi.navigateToPrimeNativeSaleModal('profile'),
      );
    const link = state.externalPartner?.link;
    return pair(state, link ? openLink(link) : none());
  },
  pressInfo: (state, link) => pair(state, openLink(link)),
  close: state => pair(state, makeCloseScreenEffect(OLVA_PRIME_MODAL)),
});
