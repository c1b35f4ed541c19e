import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {publicOlvaPrimeNativeSaleApi} from '@lmco/fmodule-olva-prime-native-sale';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeOpenUrlInAppBrowserEffect, mayOpenPage} from '@lmco/smodule-browser';
import {ENABLE_PRIME, FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import {publicOlvaPrimeInfoApi, readOlvaPrimeInfo} from '@lmco/smodule-olva-prime-info';
import {publicRootApi} from '@lmco/smodule-root';
import {OLVA_PRIME_MODAL} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {OlvaPrimeModalHttpSchema} from './server';
import type {State} from './state';
import {isSubscriber, selectPrimeInfoData, settle} from './state';

/** Asks for what isn't there: the content, and the subscription where the service has failed to tell of it. */
const load = (before: State, env: Env): Update<State> => {
  const info = readOlvaPrimeInfo(env);
  const state = settle({...before, type: 'LOADING', externalPartner: selectPrimeInfoData(info)});
  return pair(state, [
    state.modalData
      ? none()
      : publicHttpApi.get({
          path: Paths.OlvaPrimeService.Modal(),
          schema: OlvaPrimeModalHttpSchema,
          requestId: env.id,
          replaces: true,
          invoker: {moduleId: env.id, resultMsg: msgs.contentReceived.type},
        }),
    info?.isError ? publicOlvaPrimeInfoApi.refetch() : none(),
  ]);
};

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
    effects,
  ]);
};

export const update = makeUpdate<State, Msg, Env>({
  contentReceived: (state, received) => {
    const answer = readAnswer(received);
    return next(answer.ok ? settle({...state, modalData: answer.success}) : {...state, type: 'ERROR'});
  },
  primeInfoChanged: (state, _, env) => {
    const info = readOlvaPrimeInfo(env);
    const externalPartner = selectPrimeInfoData(info) ?? state.externalPartner;
    return next(
      info?.isError && !externalPartner ? {...state, type: 'ERROR'} : settle({...state, externalPartner}),
    );
  },
  retry: (state, _, env) => load(state, env),

  primeInfoModalOpened: (state, source) =>
    pair(
      state,
      publicAnalyticsApi.trackEvent({
        eventName: 'Olva Raraz Info Modal Opened',
        eventData: {source, isPrimeUser: isSubscriber(state)},
      }),
    ),

  pressAction: state => {
    if (!isSubscriber(state))
      return pair(state, publicOlvaPrimeNativeSaleApi.navigateToPrimeNativeSaleModal('profile'));
    const link = state.externalPartner?.link;
    return pair(state, link ? openLink(link) : none());
  },
  pressInfo: (state, link) => pair(state, openLink(link)),
  close: (state, _, env) => pair(state, makeCloseScreenEffect(env, OLVA_PRIME_MODAL)),
});
