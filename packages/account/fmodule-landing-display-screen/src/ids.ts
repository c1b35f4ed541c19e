import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {LandingFlags, State} from './state';

export const LANDING_DISPLAY_SCREEN = 'LANDING_DISPLAY_SCREEN';
export const LINK_PATH = 'landing';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** Id of the landing module that the screen shows. */
    readonly [LANDING_DISPLAY_SCREEN]: {readonly instanceID: string};
  }
}

export const landing = multiModule<Msg, State, LandingFlags>('fmodule-landing-display-screen');
export const definitionId = landing.moduleId;
