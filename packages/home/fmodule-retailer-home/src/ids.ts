import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {DeeplinkEventData} from '@lmco/smodule-root';
import type {Store} from '@lmco/smodule-stores';
import type {Msg} from './messages';
import type {State} from './state';

export const HOME_SCREEN = 'HomeScreen';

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
      /** The link that led here: it may name a category. */
      readonly deeplinkEvent?: DeeplinkEventData | undefined;
    };
  }
}

export const retailerHome = multiModule<Msg, State, HomeFlags | undefined>('fmodule-retailer-home');
export const definitionId = retailerHome.moduleId;
