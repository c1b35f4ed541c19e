import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const PICKUP_CITY_SELECT_MODAL = 'PICKUP_CITY_SELECT_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PICKUP_CITY_SELECT_MODAL]: NoParams;
  }
}

export const pickupCity = lateModule<Msg, State>('pickup-city-select', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = pickupCity;
