import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';
import type {DeprecatedModalParams, PausedRequest} from './types';

export const RESTAURANT_PAUSED_MODAL = 'RESTAURANT_PAUSED_MODAL';
export const MODAL_RESTAURANT_PAUSED = 'MODAL_RESTAURANT_PAUSED';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RESTAURANT_PAUSED_MODAL]: PausedRequest & {
      /** When the restaurant accepts orders again, if known. */
      readonly openingAt?: string | undefined;
      /** Whether it is open, but has more orders than couriers. */
      readonly isFull?: boolean;
    };
    readonly [MODAL_RESTAURANT_PAUSED]: DeprecatedModalParams;
  }
}

export const restaurantPaused = lateModule<Msg, PublicState, undefined, State>(
  'restaurant-paused',
  'smodule',
);
export const {moduleId, uniqId, id: instanceModuleId} = restaurantPaused;
