import type {Subscriber} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {PaginationState} from '@lmco/utils-paginator';
import {PaginationType} from '@lmco/utils-paginator';
import type {RestaurantsListMeta} from '@lmco/utils-restaurants';
import type {OrderedRestaurant} from './server';

export type CommonStateData = {
  /** Time when the first page loaded. */
  readonly prevTtlTime: number | null;
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly isWhiteBadgeRTEListEnabled: boolean;
  /** Whether food can be delivered to a seat in the stadium. */
  readonly isBarsArenaEnabled: boolean;
  /** Whether the customer had chosen another address before the screen was opened. */
  readonly initialIsAddressChanged: boolean;
  /**
   * Whether the next page failed to load. Only the customer repeats the request, because the end of the list
   * would do that forever.
   */
  readonly isNextPageFailed: boolean;
  /** The pressed restaurant, while it is being opened. */
  readonly openingId: string | null;
  /** Restaurants whose cards have been reported as seen. */
  readonly seenIds: readonly string[];
  /** Modules that want to know the content of the shelf. */
  readonly subscribers: readonly Subscriber[];
};

export type ReadyListData<Pages> = CommonStateData & {
  readonly pages: PaginationState<Pages>;
  /** The address that the list was loaded for. */
  readonly shippingAddress: ShipAddress;
};

/** A list of restaurants that loads page by page. */
export type RestaurantListState<Pages> =
  | {readonly type: 'INIT' | 'ERROR'; readonly data: CommonStateData}
  | {readonly type: 'READY-LIST'; readonly data: ReadyListData<Pages>};

export const makeInitialCommonStateData = <Fields extends Partial<CommonStateData>>(fields: Fields) => ({
  prevTtlTime: null,
  isOlvaLoyaltyDisabled: false,
  isBarsArenaEnabled: false,
  initialIsAddressChanged: false,
  isWhiteBadgeRTEListEnabled: false,
  isNextPageFailed: false,
  openingId: null,
  seenIds: [],
  subscribers: [],
  ...fields,
});

export const makeInitialInitState = (fields: Partial<CommonStateData> = {}) =>
  ({type: 'INIT', data: makeInitialCommonStateData(fields)}) as const;

export const makeInitialReadyListState = <Pages>(
  shippingAddress: ShipAddress,
  fields: Partial<ReadyListData<Pages>> = {},
): RestaurantListState<Pages> => ({
  type: 'READY-LIST',
  data: {pages: {type: PaginationType.EMPTY}, ...makeInitialCommonStateData(fields), shippingAddress},
});

export const makeInitialRootErrorState = (fields: Partial<CommonStateData> = {}) =>
  ({type: 'ERROR', data: makeInitialCommonStateData(fields)}) as const;

/** Only a list that is ready has pages. */
export const makeListPagesUpdater = <Pages>(
  state: RestaurantListState<Pages>,
  pages: PaginationState<Pages>,
): RestaurantListState<Pages> =>
  state.type === 'READY-LIST' ? {...state, data: {...state.data, pages}} : state;

export const makePrevTtlTimeUpdater = <State extends {readonly data: CommonStateData}>(
  state: State,
  prevTtlTime: number | null,
): State => ({...state, data: {...state.data, prevTtlTime}});

/** All pages that have loaded so far, combined. */
export type OrderedPages = {
  readonly count: number;
  readonly meta: RestaurantsListMeta | null;
  readonly restaurants: readonly OrderedRestaurant[];
};
export type State = RestaurantListState<OrderedPages>;
export type ReadyState = Extract<State, {readonly type: 'READY-LIST'}>;
