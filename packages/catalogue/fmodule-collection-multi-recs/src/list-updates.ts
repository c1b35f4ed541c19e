import type {Env, Update} from '@lmco/core-runtime';
import {pair} from '@lmco/core-runtime';
import type {ProductsState} from '@lmco/smodule-product-list-paginator';
import {
  adultUpdate as markAdult,
  favoritesUpdate as markFavorites,
} from '@lmco/smodule-product-list-paginator';

/** The goods of the collection that shows now, with those who follow them. */
export type WithProductsState = {readonly productsState: ProductsState};

type ListEnv = Pick<Env, 'state'>;

/** Changes the goods of a state that has more than them. */
export const onProducts =
  (change: (products: ProductsState, env: ListEnv) => Update<ProductsState>) =>
  <State extends WithProductsState>(state: State, env: ListEnv): Update<State> => {
    const [productsState, effects] = change(state.productsState, env);
    return pair(productsState === state.productsState ? state : {...state, productsState}, effects);
  };

export const favoritesUpdate = onProducts(markFavorites);
export const adultUpdate = onProducts(markAdult);
