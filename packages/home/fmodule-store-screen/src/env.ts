import {NativePackagesPlatform} from '@lmco/core-device';
import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';
import {hasTrackedTimeCheckOnce} from '@lmco/smodule-analytics';
import {appTimes} from '@lmco/smodule-splash';
import {isMapScreenShow} from '@lmco/smodule-startup';
import type {StoreScreenFlags} from './ids';

type StartTimes = {
  /** Typing an address, or looking at another app, isn't loading. */
  readonly canTrackTimeCheck: boolean;
  readonly performanceStartTime: number;
};

export type StoreScreenEnv = Env<StoreScreenFlags> & StartTimes;

export const provideEnv = envWith<StartTimes, StoreScreenFlags>({
  get canTrackTimeCheck() {
    const {backgroundState} = NativePackagesPlatform;
    return !isMapScreenShow() && !backgroundState?.module.wasAppInBackground && !hasTrackedTimeCheckOnce;
  },
  get performanceStartTime() {
    return appTimes.perfomanceStartTime;
  },
});
