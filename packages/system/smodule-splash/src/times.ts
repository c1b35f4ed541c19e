import {getAppState, watchAppState} from '@lmco/core-device';

type AppTimes = {
  /** When the app's code started to run. The spelling mistake is part of the public name. */
  perfomanceStartTime: number;
  /** How long the app has been in the background since then. */
  timeToBackground?: number;
};

export const appTimes: AppTimes = {perfomanceStartTime: Date.now()};

let backgroundSince = getAppState() === 'background' ? appTimes.perfomanceStartTime : undefined;

watchAppState(({next}) => {
  if (next === 'background') backgroundSince ??= Date.now();
  if (next !== 'active' || backgroundSince === undefined) return;
  appTimes.timeToBackground = (appTimes.timeToBackground ?? 0) + Date.now() - backgroundSince;
  backgroundSince = undefined;
});
