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

/** Full-screen slides that the app shows once by itself. Which of the two runs, a flag decides. */
export const onboardingStories = lateModule<Msg, State>('onboarding-stories', 'smodule');
/** The newer one: its slides are an ads placement like others. */
export const adsOnboardingStories = lateModule<AdsMsg, AdsState>('ads-onboarding-stories', 'smodule');
