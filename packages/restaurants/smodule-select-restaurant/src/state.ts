import {readAnswer} from '@lmco/smodule-http';
import type {Restaurant} from '@lmco/utils-restaurants';
import {mapRestaurantDTO} from '@lmco/utils-restaurants';
import type {RestaurantAnswer} from './messages';

export type SelectRequest = {
  /** ID of its store. */
  readonly restaurantId: string;
  /** Where the customer has found it, for analytics. */
  readonly source: string;
};

/** Where the menu starts. */
export type MenuPlace = {
  readonly initialMainCategoryId?: string | undefined;
  readonly initialCategoryId?: string | undefined;
  readonly initialSelectedProductId?: string | undefined;
};

/** A link contains only the retailer. One of its restaurants delivers to the customer. */
export type RetailerRequest = Pick<SelectRequest, 'source'> & {
  readonly retailerId: string;
  readonly place: MenuPlace;
};

export type Selection = (SelectRequest | RetailerRequest) & {readonly restaurant?: Restaurant};

export type State =
  | {readonly type: 'IDLE'}
  | {readonly type: 'SELECTING' | 'SELECTED'; readonly data: Selection}
  | {readonly type: 'NOT_SELECTED'; readonly data: {readonly error: unknown}};

export const makeIdleState = (): State => ({type: 'IDLE'});
export const makeSelectingState = (data: Selection): State => ({type: 'SELECTING', data});
export const makeSelectedState = (data: Selection): State => ({type: 'SELECTED', data});
export const makeNotSelectedState = (error: unknown): State => ({type: 'NOT_SELECTED', data: {error}});

export const makeFetchRestaurantCompleteUpdater = (state: State, answer: RestaurantAnswer): State => {
  const result = readAnswer(answer);
  return result.ok && state.type === 'SELECTING'
    ? makeSelectingState({...state.data, restaurant: mapRestaurantDTO(result.success.restaurant)})
    : state;
};
