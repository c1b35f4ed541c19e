import type {ShipAddress} from '@lmco/core-utils';
import type {QuickFilter, StoreRatings} from '@lmco/fmodule-store-filtered-screen';
import type {Store} from '@lmco/smodule-stores';
import type {ProductsShelf} from '../shelves/state';

export const ALL = 'all';
export type DeliveryType = typeof ALL | 'byCourier' | 'pickup';

export type Data = {
  readonly shippingAddress: ShipAddress;
  readonly source?: string | undefined;
  /** The title that the main screen has for pharmacies. */
  readonly screenTitle: string;
  readonly stores: readonly Store[];
  readonly isRefreshing: boolean;
  /** `undefined` until loaded. */
  readonly productsShelves?: readonly ProductsShelf[] | undefined;
  readonly shelvesLoadTime?: number | undefined;

  /** Whether the server's filters are off, so that pharmacies can only be filtered by delivery method. */
  readonly isLegacyMode: boolean;
  readonly areQuickFiltersLoading: boolean;
  readonly quickFilters: readonly QuickFilter[];
  /** Values of the selected filters, by filter name. */
  readonly filterState: Readonly<Record<string, string>>;
  readonly selectedFilterByDeliveryType: DeliveryType;

  /** The pharmacy that is being opened. */
  readonly selectedPharmacyId: number | null;
  readonly isRetailerRatingEnabled: boolean;
  readonly storesRating: StoreRatings['data'];
  readonly instanceIDAdsBanners: string | null;
  readonly analyticParams: {
    readonly availableTabs: readonly unknown[] | null;
    /** Pharmacies that have been reported as seen. */
    readonly renderedPharmaciesIds: readonly number[];
  };
};

export type State = {readonly type: 'Loading' | 'Ready' | 'Failed'; readonly data: Data};

export const updateData = (state: State, part: Partial<Data>): State => ({
  ...state,
  data: {...state.data, ...part},
});
