import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {ScreenAddress} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const STORE_FILTERED_SCREEN = 'StoreFilteredScreen';

/** From where a customer came to a list of stores. */
export const EStoreFilterOpenedSource = {
  FromShelf: 'from_shelf',
  StoreFilter: 'store_filter',
  FromDeplink: 'from_deeplink',
  HomePage: 'home_page',
} as const;

/** With what both lists of stores are opened. */
export type StoreListFlags = {
  /** "shopsFilter" for all shops, or the code of a category. */
  readonly storeType: string;
  /** Where the order goes, unless it is said. */
  readonly shippingAddress?: ShipAddress | undefined;
  readonly analyticsParams: {readonly source?: string | undefined};
  /** "pickup" begins with stores to collect from. */
  readonly deliveryFilter?: string | undefined;
};

type Named = {readonly flags?: {readonly storeType?: unknown}};

/** In a browser a list can be opened again by the kind of its stores: the address is the customer's own. */
export const makeListAddress = (path: string): ScreenAddress => ({
  path: `${path}/:storeType`,
  read: ({storeType}) => ({
    flags: {storeType, analyticsParams: {source: EStoreFilterOpenedSource.FromDeplink}},
  }),
  write: params => {
    const storeType = (params as Named).flags?.storeType;
    return typeof storeType === 'string' ? {storeType} : undefined;
  },
});

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [STORE_FILTERED_SCREEN]: {readonly flags: StoreListFlags};
  }
}

export const storeFilteredScreen = multiModule<Msg, State, StoreListFlags>('fmodule-store-filtered-screen');
export const definitionId = storeFilteredScreen.moduleId;
