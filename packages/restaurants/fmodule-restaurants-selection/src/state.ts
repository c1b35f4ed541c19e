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

type TypeOf<Types> = Types[keyof Types];

export type Data = {
  readonly address: ShipAddress | null;
  readonly restaurants: ListPagination;
  readonly meta: RestaurantsListMeta;
  readonly isLoadingFailed: boolean;
  /** There are more orders than couriers: restaurants take none at this address. */
  readonly disabledBySurge: boolean;
  readonly restaurantsRating: {
    readonly type: TypeOf<typeof ERatingType>;
    readonly data: RestaurantsRatingMap | null;
  };
  readonly currentRestaurantsSelection: {
    readonly type: TypeOf<typeof ERestaurantsSelections>;
    readonly data: RestaurantsSelectionItem | null;
  };
  readonly featureFlags: {
    readonly isOlvaLoyaltyDisabled: boolean;
    readonly isOlvaDisabled: boolean;
    readonly isWhiteBadgeRTEListEnabled: boolean;
  };
  readonly initialIsDeepLink: boolean;
  /** When its first page came. */
  readonly prevTtlTime: number | null;
  /** The next page didn't come. Only the customer asks for it again: the list's end would do so for ever. */
  readonly isMoreLost: boolean;
  readonly isFocused: boolean;
  /** There is no such selection any more, and the customer has been told. */
  readonly isGoneTold: boolean;
  /** A pressed restaurant that is being opened. */
  readonly selectedRestaurantId: string | null;
  /** Restaurants whose cards have been reported as seen. */
  readonly renderedShopsIds: readonly string[];
};

/** "init" until the first page has come. */
export type State = {readonly type: TypeOf<typeof EState>; readonly data: Data};

const DEFAULTS: Data = {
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
  isMoreLost: false,
  isFocused: true,
  isGoneTold: false,
  selectedRestaurantId: null,
  renderedShopsIds: [],
};

export const getInitialState = (flags: SelectionFlags, extra: Partial<Data>): State => ({
  type: EState.init,
  data: {...DEFAULTS, ...extra, address: flags.address ?? extra.address ?? null},
});
