import type {ShipAddress} from '@lmco/core-utils';
import type {PaginationState} from '@lmco/utils-paginator';
import {PaginationType} from '@lmco/utils-paginator';

export type CommonStateData = {
  /** Until when the list is good. */
  readonly prevTtlTime: number | null;
  readonly isOlvaLoyaltyDisabled: boolean;
  /** Food can be brought to a seat in the stadium. */
  readonly isBarsArenaEnabled: boolean;
  /** The screen was opened after the customer had chosen another address. */
  readonly initialIsAddressChanged: boolean;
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

export const makePrevTtlTimeUpdater = <State extends RestaurantListState<never>>(
  state: State,
  prevTtlTime: number | null,
): State => ({...state, data: {...state.data, prevTtlTime}});
