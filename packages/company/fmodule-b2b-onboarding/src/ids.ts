import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

/** Asks customers who may buy for a company whether they do. */
export const onboarding = lateModule<Msg, State>('b2b-onboarding', 'smodule');
export const {moduleId, id: instanceModuleId} = onboarding;

export const B2B_ONBOARDING_SCREENS = {MAIN: 'B2B_ONBOARDING_SCREEN'} as const;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly B2B_ONBOARDING_SCREEN: NoParams;
  }
}
