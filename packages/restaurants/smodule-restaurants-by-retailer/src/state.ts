import {stringifyParams} from '@lmco/core-utils';
import {readAnswer} from '@lmco/smodule-http';
import type {Restaurant} from '@lmco/utils-restaurants';
import {mapRestaurantDTO} from '@lmco/utils-restaurants';
import type {RetailerAnswer} from './messages';

/** Asks which restaurant of the retailer delivers to this place. */
export type RetailerQuery = {
  readonly retailerId: number | string;
  readonly lat: number;
  readonly lon: number;
};

type Entry = {readonly state: 'loading' | 'ready'; readonly restaurant: Restaurant | null};

export type State = {
  readonly type: 'init';
  readonly data: {readonly retailerIdRestaurants: Readonly<Record<string, Entry>>};
};

export const initialStateUpdater = (): State => ({type: 'init', data: {retailerIdRestaurants: {}}});

const keyOf = ({retailerId, lat, lon}: RetailerQuery): string => stringifyParams({retailerId, lat, lon});

const withEntry = (state: State, question: RetailerQuery, entry: Entry): State => ({
  ...state,
  data: {retailerIdRestaurants: {...state.data.retailerIdRestaurants, [keyOf(question)]: entry}},
});

/** Known data stays until the new response arrives. */
export const restaurantsByRetailerIdUpdater = (state: State, question: RetailerQuery): State =>
  state.data.retailerIdRestaurants[keyOf(question)]
    ? state
    : withEntry(state, question, {state: 'loading', restaurant: null});

export const restaurantsByRetailerIdCompleteUpdater = (state: State, answer: RetailerAnswer): State => {
  if (!answer.ok) return state;
  const body = readAnswer(answer);
  const [found] = body.ok ? body.success.restaurants : [];
  return withEntry(state, answer.success.extra, {
    state: 'ready',
    restaurant: found ? mapRestaurantDTO(found) : null,
  });
};
