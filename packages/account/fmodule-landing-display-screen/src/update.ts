import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeModuleEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeOpenUrlEffect} from '@lmco/effects-device';
import {AUTHORIZATION_SCREEN} from '@lmco/fmodule-authorization';
import {getWebviewWhiteList} from '@lmco/smodule-app-config';
import {instanceModuleId as authId, selectAccessToken} from '@lmco/smodule-auth';
import {makeOpenUrlInAppBrowserEffect, mayOpenPage} from '@lmco/smodule-browser';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {parseDeepLink, publicRootApi} from '@lmco/smodule-root';
import {isAllowedLandingUrl, tryParseUrl} from './checks';
import {LANDING_DISPLAY_SCREEN} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {LandingFlags, State} from './state';

type LandingEnv = Env<LandingFlags>;

const getToken = (env: LandingEnv): string | undefined =>
  selectAccessToken(env.state.get(authId)) ?? undefined;

/** Opens the page. In a browser, it opens in a new tab, which can't send headers. */
const show = ({data}: State, env: LandingEnv): Effects =>
  process.env.EXPO_OS === 'web'
    ? [makeOpenUrlInAppBrowserEffect({url: data.landingUrl}), makeDisposeModuleEffect(env.id)]
    : makeNavigateEffect({name: LANDING_DISPLAY_SCREEN, params: {instanceID: env.id}});

const openSignIn = (env: LandingEnv): Effects =>
  makeNavigateEffect({
    name: AUTHORIZATION_SCREEN,
    params: {postAuthorizationInvoker: {moduleId: env.id, resultMsg: msgs.SIGNED_IN.type}},
  });

export const init = (env: LandingEnv): Update<State> => {
  const {landingUrl, isNoAuthRequired, statusBarColor} = env.flags;
  // Pass the URL to the web view as it was parsed here, so that both see the same host.
  const url = tryParseUrl(landingUrl)?.href ?? '';
  const state: State = {
    type: 'LOADING',
    data: {landingUrl: url, accessToken: getToken(env), statusBarColor},
  };
  if (!mayOpenPage(url) || !isAllowedLandingUrl(url, getWebviewWhiteList() ?? []))
    return pair(state, makeDisposeModuleEffect(env.id));
  return pair(state, isNoAuthRequired || env.isAuthorized ? show(state, env) : openSignIn(env));
};

const closeLandingScreen = (): Effects => makeCloseScreenEffect(LANDING_DISPLAY_SCREEN);

export const update = makeUpdate<State, Msg, LandingEnv>({
  SIGNED_IN: (state, _, env) => {
    const known: State = {...state, data: {...state.data, accessToken: getToken(env)}};
    return pair(known, show(known, env));
  },

  // Take a new token only for a retry after an error. Otherwise a new token would reload the visible page.
  LANDING_LOADING: (state, _, env) =>
    next({
      type: 'LOADING',
      data: state.type === 'ERROR' ? {...state.data, accessToken: getToken(env)} : state.data,
    }),

  // A page that fails also sends the "loaded" event, before or after the error.
  LANDING_LOADED: state => next(state.type === 'LOADING' ? {...state, type: 'READY'} : state),

  LANDING_LOAD_ERROR: state => next({...state, type: 'ERROR'}),

  HANDLE_WEB_VIEW_MESSAGE: (state, message) =>
    pair(
      state,
      parseDeepLink(message) ? [closeLandingScreen(), publicRootApi.openDeepLink({url: message})] : none(),
    ),

  HANDLE_WEB_VIEW_LINK_OPEN: (state, url) =>
    pair(state, [
      // While loading, the customer can't have pressed a link. So the page itself redirects to another site,
      // and this screen would stay empty.
      state.type === 'LOADING' ? closeLandingScreen() : none(),
      /^http:/i.test(url) && !mayOpenPage(url) ? none() : makeOpenUrlEffect(url),
    ]),

  GO_BACK: state => pair(state, closeLandingScreen()),
});
