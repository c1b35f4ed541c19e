import {NativePackagesPlatform} from '@lmco/core-device';
import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';
import {hasTrackedTimeCheckOnce} from '@lmco/smodule-analytics';
import {appTimes} from '@lmco/smodule-splash';
import {isMapScreenShow} from '@lmco/smodule-startup';
import type {StoreScreenFlags} from './ids';

type StartTimes = {
  /**
   * Whether the loading time can be measured. Time spent typing an address or in another app doesn't count.
   */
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
