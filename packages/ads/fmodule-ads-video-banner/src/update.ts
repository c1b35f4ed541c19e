import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeVendoTrackEffect} from '@lmco/fmodule-ads-banners';
import {makeSubscribeInAppBrowserEffect} from '@lmco/smodule-browser';
import {makeParseVastEffect} from './effects';
import type {VideoFlags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {convertVastResponseToState, updateStateValues} from './state';

export const init = ({flags}: Pick<Env<VideoFlags>, 'flags'>): Update<State> =>
  pair({type: 'LOADING'}, [
    makeParseVastEffect({vastURL: flags.vastURL}),
    makeSubscribeInAppBrowserEffect({resultMsg: msgs.appBrowserStatusChanged.type}),
  ]);

export const update = makeUpdate<State, Msg, Env<VideoFlags>>({
  receiveVastResponse: (state, answer) => {
    if (state.type !== 'LOADING') return next(state);
    return next(answer.ok ? convertVastResponseToState(answer.success) : {type: 'ERROR'});
  },
  trackImpPaths: (state, paths, env) => pair(state, makeVendoTrackEffect(paths, env)),
  appBrowserStatusChanged: (state, {status}) =>
    next(updateStateValues(state, {isBrowserOpened: status === 'open'})),
  isOnScreenChanged: (state, isOnScreen) => next(updateStateValues(state, {isOnScreen})),
});
