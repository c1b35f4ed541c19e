import type {Env, Update} from '@lmco/core-runtime';
import {defineModule, genModuleId, next, pair} from '@lmco/core-runtime';
import {ETimeCheckSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {makeHideSplashScreen} from './effects';
import {appTimes} from './times';

export const moduleId = 'shared-splash';
export const uniqId = 'splash';

export type State = {readonly visible: boolean};
export type Msg = 'show' | 'hide';

export const instanceModuleId = genModuleId<Msg, State>(moduleId, uniqId);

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

export const moduleDefinition = defineModule({id: moduleId, uniqId, init, update});
