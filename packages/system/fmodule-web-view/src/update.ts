import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeCaptureExceptionEffect} from '@lmco/smodule-monitoring';
import type {Msg} from './messages';
import {IOS_ANDROID_SSL_ERROR_CODES} from './ssl-errors';
import type {State} from './state';

export const init = ({appSystemInfo}: Pick<Env, 'appSystemInfo'>): Update<State> =>
  next({isLoading: true, isError: false, userAgent: appSystemInfo.userAgent, key: ''});

export const update = makeUpdate<State, Msg, Pick<Env, 'randomUuid'>>({
  reload: (state, _, env) => next({...state, isLoading: true, key: env.randomUuid}),

  loadEnded: (state, {code, url = ''}) =>
    pair(
      {...state, isLoading: false, isError: Boolean(code)},
      code !== undefined && IOS_ANDROID_SSL_ERROR_CODES.includes(code)
        ? makeCaptureExceptionEffect({error: new Error(`SSL Error code - ${code}, url - ${url}`)})
        : none(),
    ),
});
