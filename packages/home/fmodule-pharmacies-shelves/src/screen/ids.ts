import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {State} from './state';

export const PHARMACIES_SCREEN = 'PHARMACIES_SCREEN';

export type PharmaciesFlags = {
  /** Delivery address. By default the customer's last one. */
  readonly shippingAddress?: ShipAddress | undefined;
  readonly analyticsParams: {readonly source?: string | undefined};
  /** "pickup" starts with the pharmacies that offer pickup. */
  readonly deliveryFilter?: string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PHARMACIES_SCREEN]: {readonly flags: PharmaciesFlags};
  }
}

export const pharmaciesScreen = multiModule<Msg, State, PharmaciesFlags>('fmodule-pharmacies-screen');
export const moduleId = pharmaciesScreen.moduleId;
