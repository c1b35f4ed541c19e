import {multiModule} from '@lmco/core-runtime';
import {createKey} from '@lmco/core-storage';
import type {ShipAddress} from '@lmco/core-utils';
import type {DeeplinkEventData} from '@lmco/smodule-root';
import type {Store} from '@lmco/smodule-stores';
import type {Msg} from './messages';
import type {State} from './state';

export const HOME_SCREEN = 'HomeScreen';

/** Under which the device keeps what was recommended in each shop, for the customer's next visit. */
export const REC_BLOCKS_KEY = createKey('fmodule-retailer-home/rec-blocks');

/** Names a store; without one the page shows the chosen store. */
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
      /** Whose shop the page shows, for the browser's address. */
      readonly retailer?: string | undefined;
      /** The store in which the customer collects there. */
      readonly pickup?: string | undefined;
      /** Whoever follows the link looks for the shop already. */
      readonly isOpenedByLink?: boolean;
      /** That leads on to the shop's categories. */
      readonly isLeadingOn?: boolean | undefined;
      /** The link that led here: it may name a category. */
      readonly deeplinkEvent?: DeeplinkEventData | undefined;
    };
  }
}

export const retailerHome = multiModule<Msg, State, HomeFlags | undefined>('fmodule-retailer-home');
export const definitionId = retailerHome.moduleId;
