import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const RESTAURANTS_STADIUM_KNOW_MODAL = 'RESTAURANTS_STADIUM_KNOW_MODAL';
export const RESTAURANTS_YOU_IN_THE_STADIUM_MODAL = 'RESTAURANTS_YOU_IN_THE_STADIUM_MODAL';
export const RESTAURANTS_STADIUM_UNAVAILABLE_MODAL = 'RESTAURANTS_STADIUM_UNAVAILABLE_MODAL';

/** Dialogs that the module can open over the main screen. */
export const STADIUM_MODALS = [
  RESTAURANTS_YOU_IN_THE_STADIUM_MODAL,
  RESTAURANTS_STADIUM_KNOW_MODAL,
  RESTAURANTS_STADIUM_UNAVAILABLE_MODAL,
] as const;

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RESTAURANTS_STADIUM_KNOW_MODAL]: NoParams;
    readonly [RESTAURANTS_YOU_IN_THE_STADIUM_MODAL]: NoParams;
    readonly [RESTAURANTS_STADIUM_UNAVAILABLE_MODAL]: NoParams;
  }
}

/** Food delivery to the seats of a stadium. */
export const stadiums = lateModule<Msg, PublicState, undefined, State>('smodule-stadiums', 'smodule');
export const {moduleId: stadiumsModuleId, id: stadiumsInstanceModuleId} = stadiums;
