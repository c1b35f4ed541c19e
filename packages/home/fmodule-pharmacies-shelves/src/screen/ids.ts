import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {State} from './state';

export const PHARMACIES_SCREEN = 'PHARMACIES_SCREEN';

export type PharmaciesFlags = {
  /** Where the order goes, unless it is said. */
  readonly shippingAddress?: ShipAddress | undefined;
  readonly analyticsParams: {readonly source?: string | undefined};
  /** "pickup" begins with pharmacies to collect from. */
  readonly deliveryFilter?: string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PHARMACIES_SCREEN]: {readonly flags: PharmaciesFlags};
  }
}

export const pharmaciesScreen = multiModule<Msg, State, PharmaciesFlags>('fmodule-pharmacies-screen');
export const moduleId = pharmaciesScreen.moduleId;
