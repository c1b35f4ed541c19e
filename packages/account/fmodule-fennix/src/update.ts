import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDispatchEffect, makeDisposeModuleEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {translate} from '@lmco/core-translation';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {makeOpenUrlEffect} from '@lmco/effects-device';
import {MapScreenName} from '@lmco/fmodule-address-map';
import {loginProviders} from '@lmco/fmodule-authorization';
import {
  makeGetVerifyParamsEffect,
  makeOpenTargetEffect,
  publicOlvaAttachApi,
  toTargetLink,
} from '@lmco/fmodule-olva-id';
import {EAddressSource, ELoginSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getPrivacyTermsLink} from '@lmco/smodule-app-config';
import {publicAuthApi} from '@lmco/smodule-auth';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeGlobalLoaderHideEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {
  getUserInfoReadyFromEnvOptional,
  isUserAuthorizedByOlvaIdFromEnv,
  publicApiUserInfo,
  refreshIfRequired,
  instanceModuleId as userInfoId,
} from '@lmco/smodule-user-info';
import type {Flags} from './ids';
import {FENNIX_SCREEN} from './ids';
import type {Msg} from './messages';
import {fennixMsgs as msgs} from './messages';
import type {State} from './state';

type FennixEnv = Env<Flags>;

const INITIAL: State = {type: 'Init', data: {isPromoTermsAccepted: true}};

/** A later sign-in has another reason, so the target isn't opened. */
const MAX_SIGN_IN_MS = 10 * 60_000;

const navigateNext = ({id}: FennixEnv): Effects => makeDispatchEffect(msgs.navigateNext(), id);

/** Starts with the question. If the bank's id is already linked, the target opens at once. */
const showAgreementOrOpenTarget = (env: FennixEnv): Effects =>
  isUserAuthorizedByOlvaIdFromEnv(env)
    ? navigateNext(env)
    : [
        makeGetVerifyParamsEffect(msgs.successGetVerifyParams.type, msgs.successGetVerifyParams.type),
        makeGlobalLoaderShowEffect(env.id),
      ];

export const init = (env: FennixEnv): Update<State> => {
  if (env.flags.isOlvaIdAuto && !isUserAuthorizedByOlvaIdFromEnv(env))
    return pair(INITIAL, makeDisposeModuleEffect(env.id));
  const track = publicAnalyticsApi.trackEvent({eventName: 'Redirected From OVNT', eventData: {}});
  // If the link has started the app, the profile of the signed-in customer may still be loading.
  if (env.isAuthorized && !getUserInfoReadyFromEnvOptional(env))
    return pair(INITIAL, [
      track,
      publicApiUserInfo.subscribe({type: 'loaded', moduleId: env.id, resultMsg: msgs.userLoaded.type}),
      makeDispatchEffect(refreshIfRequired(), userInfoId),
    ]);
  return pair(INITIAL, [track, showAgreementOrOpenTarget(env)]);
};

/** Opens the map. After the customer has chosen an address, the map opens the target. */
const openAddressMap = (env: FennixEnv): Effects =>
  makeNavigateEffect({
    name: MapScreenName,
    params: {
      showBackButton: true,
      shipAddress: getLastShippingAddress(env) ?? undefined,
      analyticsParams: {source: EAddressSource.deeplink},
      finalRedirectDeeplink: env.flags.to && toTargetLink(env.flags.to, env),
    },
  });

const close = (): Effects => makeCloseScreenEffect(FENNIX_SCREEN);

const openBankPage = ({isPromoTermsAccepted: promoTermsAccepted}: State['data'], env: FennixEnv): Effects => {
  const {utmSource, to} = env.flags;
  const notes = {
    source: ELoginSource.AppOpened,
    utmSource,
    promoTermsAccepted,
    returnTo: to && toTargetLink(to, env).replace(/^[^:]+:\/\//, '/'),
  };
  return env.isAuthorized
    ? [
        publicOlvaAttachApi.spawn({}),
        publicOlvaAttachApi.subscribe({moduleId: env.id, resultMsg: msgs.performAttachFinish.type}),
        publicOlvaAttachApi.startAttach(notes),
      ]
    : [
        publicAuthApi.subscribe(env.id, msgs.performFetchFinish.type),
        loginProviders.spawn(),
        loginProviders.loginByOlvaId(notes),
      ];
};

export const update = makeUpdate<State, Msg, FennixEnv>({
  userLoaded: (state, _, env) => pair(state, state.type === 'Init' ? showAgreementOrOpenTarget(env) : none()),

  successGetVerifyParams: (state, params, env) => {
    const hide = makeGlobalLoaderHideEffect(env.id);
    // Open the target even without a sign-in, because the customer came for it.
    if (!params) return pair(state, [hide, navigateNext(env)]);
    return pair({...state, type: 'Asked'}, [hide, makeNavigateEffect({name: FENNIX_SCREEN})]);
  },

  // Ignored, because the bank's client receives the same link and knows whether this app has started the
  // sign-in. A code that only arrives here belongs to another customer.
  handleFennixDeeplink: state => next(state),

  promoTermsAcceptedChange: (state, isPromoTermsAccepted) =>
    next({...state, data: {...state.data, isPromoTermsAccepted}}),

  showAgreement: state =>
    pair(
      state,
      makeAsyncAlertEffect({
        title: translate('auth.labels.agreementTitle'),
        message: translate('auth.labels.agreementContent'),
      }),
    ),

  openTerms: state => {
    const url = getPrivacyTermsLink();
    return pair(state, url ? makeOpenUrlEffect(url) : none());
  },

  acceptAgreement: (state, _, env) =>
    state.type === 'Asked'
      ? pair({type: 'Accepted', data: {...state.data, acceptedAt: env.currentTime}}, [
          close(),
          openBankPage(state.data, env),
        ])
      : next(state),

  // Also sent when the screen closes in any other way. Ignored if the customer has already answered.
  declineAgreement: (state, _, env) =>
    state.type === 'Asked' ? pair({...state, type: 'Init'}, [close(), navigateNext(env)]) : next(state),

  performFetchFinish: (state, isAuthorized, env) => {
    if (!isAuthorized) return next(state);
    const isLate = env.currentTime - (state.data.acceptedAt ?? 0) > MAX_SIGN_IN_MS;
    return pair(state, isLate ? makeDisposeModuleEffect(env.id) : navigateNext(env));
  },
  performAttachFinish: (state, _, env) => pair(state, navigateNext(env)),

  navigateNext: (state, _, env) =>
    pair(state, [
      env.flags.withAddress ? openAddressMap(env) : makeOpenTargetEffect(env),
      makeDisposeModuleEffect(env.id),
    ]),
});

export const onDispose = (_state: State, env: FennixEnv): Effects => [
  makeGlobalLoaderHideEffect(env.id),
  publicAuthApi.unsubscribe(env.id),
  publicApiUserInfo.unsubcribe({moduleID: env.id}),
  publicOlvaAttachApi.unsubscribe(env.id),
];
