import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {ScreenAddress} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const STORE_FILTERED_SCREEN = 'StoreFilteredScreen';

/** How the customer got to a list of stores. */
export const EStoreFilterOpenedSource = {
  FromShelf: 'from_shelf',
  StoreFilter: 'store_filter',
  FromDeplink: 'from_deeplink',
  HomePage: 'home_page',
} as const;

/** Parameters of both screens with a list of stores. */
export type StoreListFlags = {
  /** "shopsFilter" for all stores, or the code of a category. */
  readonly storeType: string;
  /** Delivery address. By default the customer's last one. */
  readonly shippingAddress?: ShipAddress | undefined;
  readonly analyticsParams: {readonly source?: string | undefined};
  /** "pickup" starts with the stores that offer pickup. */
  readonly deliveryFilter?: string | undefined;
};

type ListParams = {readonly flags?: {readonly storeType?: unknown}};

/**
 * Browser address of a list. It contains only the type of stores, because the delivery address is always the
 * customer's own.
 */
export const makeListAddress = (path: string): ScreenAddress => ({
  path: `${path}/:storeType`,
  read: ({storeType}) => ({
    flags: {storeType, analyticsParams: {source: EStoreFilterOpenedSource.FromDeplink}},
  }),
  write: params => {
    const storeType = (params as ListParams).flags?.storeType;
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
