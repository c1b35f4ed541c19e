import {lateModule} from '@lmco/core-runtime';
import {EScreens, type NoParams} from '@lmco/smodule-navigation';
import type {AdsMsg, AdsState} from './ads/state';
import type {Msg} from './own/messages';
import type {State} from './own/state';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [EScreens.MODAL_STORIES]: NoParams;
  }
}

/** Full-screen slides that open once by themselves. A feature flag decides which of the two modules runs. */
export const onboardingStories = lateModule<Msg, State>('onboarding-stories', 'smodule');
/** The newer module. Its slides come from a usual ads placement. */
export const adsOnboardingStories = lateModule<AdsMsg, AdsState>('ads-onboarding-stories', 'smodule');
