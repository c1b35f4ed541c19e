import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const CHOOSE_HOW_TO_TAKE_ORDER_MODAL = 'CHOOSE_HOW_TO_TAKE_ORDER_MODAL';
export const ON_PARKING_MODAL = 'ON_PARKING_MODAL';
export const CONFIRMATION_IN_STORE_MODAL = 'CONFIRMATION_IN_STORE_MODAL';
/** Test ids. */
export const WE_WILL_GIVE_ORDER_IN_STORE_MODAL = 'WE_WILL_GIVE_ORDER_IN_STORE_MODAL';
export const WE_WILL_GIVE_ORDER_IN_PARKING_LOT = 'WE_WILL_GIVE_ORDER_IN_PARKING_LOT';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CHOOSE_HOW_TO_TAKE_ORDER_MODAL]: NoParams;
    readonly [ON_PARKING_MODAL]: NoParams;
    readonly [CONFIRMATION_IN_STORE_MODAL]: NoParams;
  }
}

export const hereICome = lateModule<Msg, State>('here-i-come', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = hereICome;

/** Storage key of the arrivals that the customer has reported. */
export const CURRENT_CACHE_KEY = '@lumeco/cached-here-i-come';

/** In milliseconds. On iOS, a modal must be closed before the next one opens. */
export const NAVIGATION_DELAY = process.env.EXPO_OS === 'ios' ? 500 : 0;
