import type {ShipAddress} from '@lmco/core-utils';
import type {QuickFilter, StoreRatings} from '@lmco/fmodule-store-filtered-screen';
import type {Store} from '@lmco/smodule-stores';
import type {ProductsShelf} from '../shelves/state';

export const ALL = 'all';
export type DeliveryType = typeof ALL | 'byCourier' | 'pickup';

export type Data = {
  readonly shippingAddress: ShipAddress;
  readonly source?: string | undefined;
  /** As the main page names pharmacies. */
  readonly screenTitle: string;
  readonly stores: readonly Store[];
  readonly isRefreshing: boolean;
  /** Nothing until they are known. */
  readonly productsShelves?: readonly ProductsShelf[] | undefined;
  readonly shelvesLoadTime?: number | undefined;

  /** The service isn't asked for filters: pharmacies are told apart by the way to get an order alone. */
  readonly isLegacyMode: boolean;
  readonly areQuickFiltersLoading: boolean;
  readonly quickFilters: readonly QuickFilter[];
  /** Names of chosen filters with their values. */
  readonly filterState: Readonly<Record<string, string>>;
  readonly selectedFilterByDeliveryType: DeliveryType;

  /** The pharmacy that is being opened. */
  readonly selectedPharmacyId: number | null;
  readonly isRetailerRatingEnabled: boolean;
  readonly storesRating: StoreRatings['data'];
  readonly instanceIDAdsBanners: string | null;
  readonly analyticParams: {
    readonly availableTabs: readonly unknown[] | null;
    /** Those that have been reported as seen. */
    readonly renderedPharmaciesIds: readonly number[];
  };
};

export type State = {readonly type: 'Loading' | 'Ready' | 'Failed'; readonly data: Data};

export const updateData = (state: State, part: Partial<Data>): State => ({
  ...state,
  data: {...state.data, ...part},
});
