import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

/** Asks the customer whether they buy for a company or for themselves. */
export const onboarding = lateModule<Msg, State>('b2b-onboarding', 'smodule');
export const {moduleId, id: instanceModuleId} = onboarding;

export const B2B_ONBOARDING_SCREENS = {MAIN: 'B2B_ONBOARDING_SCREEN'} as const;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly B2B_ONBOARDING_SCREEN: NoParams;
  }
}
