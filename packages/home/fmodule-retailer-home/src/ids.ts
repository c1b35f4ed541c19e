import {multiModule} from '@lmco/core-runtime';
import {createKey} from '@lmco/core-storage';
import type {ShipAddress} from '@lmco/core-utils';
import type {DeeplinkEventData} from '@lmco/smodule-root';
import type {Store} from '@lmco/smodule-stores';
import type {Msg} from './messages';
import type {State} from './state';

export const HOME_SCREEN = 'HomeScreen';

/** Storage key of the recommendations in each store, for the customer's next visit. */
export const REC_BLOCKS_KEY = createKey('fmodule-retailer-home/rec-blocks');

/** The store to show. Without it, the page shows the chosen store. */
export type HomeFlags = {
  readonly storeId?: number;
  readonly store?: Store;
  readonly shippingAddress?: ShipAddress;
  readonly shippingMethod?: string;
  readonly analyticsParams?: {readonly source?: string};
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [HOME_SCREEN]: {
      readonly source?: string | undefined;
      readonly flags?: HomeFlags;
      /** ID of the retailer that the page shows, for the browser's address. */
      readonly retailer?: string | undefined;
      /** ID of the store where the customer collects the order. */
      readonly pickup?: string | undefined;
      /** Whether the handler of the link is already looking for the store. */
      readonly isOpenedByLink?: boolean;
      /** Whether that link continues to the store's categories. */
      readonly isLeadingOn?: boolean | undefined;
      /** The link that opened this page. It can contain a category. */
      readonly deeplinkEvent?: DeeplinkEventData | undefined;
    };
  }
}

export const retailerHome = multiModule<Msg, State, HomeFlags | undefined>('fmodule-retailer-home');
export const definitionId = retailerHome.moduleId;
