import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const PICKUP_STORE_SCREEN = 'PickupStoreScreen';
export const PICKUP_FILTERED_STORES = 'PickupFilteredStores';
export const ALCOHOL_FILTER_CODE = 'alcohol';
export const SALE_ALCOHOL_FILTER_CODE = 'sale_alcohol';

export type AnalyticsParams = {
  readonly source?: string | undefined;
  readonly sourcePickup?: string | undefined;
  readonly fromDeeplink?: string | undefined;
};

export type Flags = {
  readonly analyticsParams?: AnalyticsParams;
  /** Whether each retailer includes its nearest store. */
  readonly withNearestStore?: boolean;
  /** Shows only retailers of this category. */
  readonly categoryFilterCode?: string;
  /** The same for the shelf of a category on the main screen. */
  readonly categoryFilter?: {readonly code: string; readonly uuid?: string} | undefined;
  readonly isFromMap?: boolean;
  /** Whether the list is only a part of another screen. */
  readonly isShelf?: boolean;
  /** Whether categories are offered as filters. */
  readonly withLabels?: boolean;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PICKUP_STORE_SCREEN]: {readonly flags: Flags};
    readonly [PICKUP_FILTERED_STORES]: {readonly flags: Flags};
  }
}

export const pickupRetailers = multiModule<Msg, State, Flags>('fmodule-pickup-retailers');
export const definitionId = pickupRetailers.moduleId;
