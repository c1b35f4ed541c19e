import type {Subscriber} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {PaginationState} from '@lmco/utils-paginator';
import {PaginationType} from '@lmco/utils-paginator';
import type {RestaurantsListMeta} from '@lmco/utils-restaurants';
import type {OrderedRestaurant} from './server';

export type CommonStateData = {
  /** When its first page came. */
  readonly prevTtlTime: number | null;
  readonly isOlvaLoyaltyDisabled: boolean;
  readonly isWhiteBadgeRTEListEnabled: boolean;
  /** Food can be brought to a seat in the stadium. */
  readonly isBarsArenaEnabled: boolean;
  /** The screen was opened after the customer had chosen another address. */
  readonly initialIsAddressChanged: boolean;
  /** The next page didn't come. Only the customer asks for it again: the list's end would do so for ever. */
  readonly isMoreLost: boolean;
  /** A pressed restaurant that is being opened. */
  readonly openingId: string | null;
  /** Restaurants whose cards have been reported as seen. */
  readonly seenIds: readonly string[];
  /** Who wants to know what the shelf holds. */
  readonly subscribers: readonly Subscriber[];
};

export type ReadyListData<Pages> = CommonStateData & {
  readonly pages: PaginationState<Pages>;
  /** Where the list was loaded for. */
  readonly shippingAddress: ShipAddress;
};

/** A list of restaurants that comes page by page. */
export type RestaurantListState<Pages> =
  | {readonly type: 'INIT' | 'ERROR'; readonly data: CommonStateData}
  | {readonly type: 'READY-LIST'; readonly data: ReadyListData<Pages>};

export const makeInitialCommonStateData = <Fields extends Partial<CommonStateData>>(fields: Fields) => ({
  prevTtlTime: null,
  isOlvaLoyaltyDisabled: false,
  isBarsArenaEnabled: false,
  initialIsAddressChanged: false,
  isWhiteBadgeRTEListEnabled: false,
  isMoreLost: false,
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

/** All pages that have come, in one. */
export type OrderedPages = {
  readonly count: number;
  readonly meta: RestaurantsListMeta | null;
  readonly restaurants: readonly OrderedRestaurant[];
};
export type State = RestaurantListState<OrderedPages>;
export type ReadyState = Extract<State, {readonly type: 'READY-LIST'}>;
