import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {State} from './state';

/** How the screen was opened. */
export type OpenedBy = {readonly source?: string | undefined};

export type StoreScreenParams = {
  /** By default the screen shows the delivery address of the order. */
  readonly shipAddress?: ShipAddress | undefined;
  readonly analyticsParams?: OpenedBy;
  readonly screenTestID?: string;
  readonly showBackButton?: boolean;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly StoreScreen: StoreScreenParams;
  }
}

export type StoreScreenFlags = {
  readonly shippingAddress: ShipAddress;
  readonly analyticsParams?: OpenedBy | undefined;
};

export const storeScreen = multiModule<Msg, State, StoreScreenFlags>('fmodule-store-screen');
export const {moduleId} = storeScreen;
