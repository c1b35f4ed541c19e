import type {ShipAddress} from '@lmco/core-utils';
import type {ListPagination} from '@lmco/fmodule-restaurants';
import {DEFAULT_META, ERatingType, ERestaurantsSelections, EState} from '@lmco/fmodule-restaurants';
import {PaginationType} from '@lmco/utils-paginator';
import type {
  RestaurantsListMeta,
  RestaurantsRatingMap,
  RestaurantsSelectionItem,
} from '@lmco/utils-restaurants';
import type {SelectionFlags} from './ids';

export {EState} from '@lmco/fmodule-restaurants';

type ValueOf<Types> = Types[keyof Types];

export type Data = {
  readonly address: ShipAddress | null;
  readonly restaurants: ListPagination;
  readonly meta: RestaurantsListMeta;
  readonly isLoadingFailed: boolean;
  /** Whether there are more orders than couriers, so that no restaurant accepts orders at this address. */
  readonly disabledBySurge: boolean;
  readonly restaurantsRating: {
    readonly type: ValueOf<typeof ERatingType>;
    readonly data: RestaurantsRatingMap | null;
  };
  readonly currentRestaurantsSelection: {
    readonly type: ValueOf<typeof ERestaurantsSelections>;
    readonly data: RestaurantsSelectionItem | null;
  };
  readonly featureFlags: {
    readonly isOlvaLoyaltyDisabled: boolean;
    readonly isOlvaDisabled: boolean;
    readonly isWhiteBadgeRTEListEnabled: boolean;
  };
  readonly initialIsDeepLink: boolean;
  /** Time when the first page loaded. */
  readonly prevTtlTime: number | null;
  /**
   * Whether the next page failed to load. Only the customer repeats the request, because the end of the list
   * would do that forever.
   */
  readonly isNextPageFailed: boolean;
  readonly isFocused: boolean;
  /** Whether the selection no longer exists, and the customer has been told so. */
  readonly isRemovalReported: boolean;
  /** The pressed restaurant, while it is being opened. */
  readonly selectedRestaurantId: string | null;
  /** Restaurants whose cards have been reported as seen. */
  readonly renderedShopsIds: readonly string[];
};

/** `init` until the first page has loaded. */
export type State = {readonly type: ValueOf<typeof EState>; readonly data: Data};

const DEFAULT_DATA: Data = {
  address: null,
  restaurants: {type: PaginationType.EMPTY},
  meta: DEFAULT_META,
  isLoadingFailed: false,
  disabledBySurge: false,
  restaurantsRating: {type: ERatingType.INIT, data: null},
  currentRestaurantsSelection: {type: ERestaurantsSelections.INIT, data: null},
  featureFlags: {isOlvaLoyaltyDisabled: false, isOlvaDisabled: false, isWhiteBadgeRTEListEnabled: false},
  initialIsDeepLink: false,
  prevTtlTime: null,
  isNextPageFailed: false,
  isFocused: true,
  isRemovalReported: false,
  selectedRestaurantId: null,
  renderedShopsIds: [],
};

export const getInitialState = (flags: SelectionFlags, extra: Partial<Data>): State => ({
  type: EState.init,
  data: {...DEFAULT_DATA, ...extra, address: flags.address ?? extra.address ?? null},
});
