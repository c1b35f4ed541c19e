import type {Env, Update} from '@lmco/core-runtime';
import {next, pair, singleModule} from '@lmco/core-runtime';
import {ETimeCheckSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeHideSplashScreen} from './effects';
import {appTimes} from './times';

export type State = {readonly visible: boolean};
export type Msg = 'show' | 'hide';

export const splash = singleModule<Msg, State>('shared-splash', 'splash');
export const moduleId = splash.moduleId;

export const init = (env: Env): Update<State> => next({visible: env.platform === 'android'});

export const update = (msg: Msg, state: State, env: Env): Update<State> => {
  if (msg === 'show') return next({visible: true});
  if (msg !== 'hide') return next(state);
  const time = env.currentTime - appTimes.perfomanceStartTime - (appTimes.timeToBackground ?? 0);
  return pair({visible: false}, [
    makeHideSplashScreen(),
    publicAnalyticsApi.trackEvent({
      eventName: 'Time Check',
      eventData: {source: ETimeCheckSource.HideSplash, time},
    }),
  ]);
};

export const moduleDefinition = splash.define({init, update});
