import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import type {ProductsListState} from '@lmco/fmodule-products-list';
import {productsList, publicApiProductsList} from '@lmco/fmodule-products-list';
import {handleGoBack, makeGoBackEffect} from '@lmco/smodule-navigation';
import {INITIAL_SORT_KEY} from '@lmco/smodule-product-facets';
import {analytic} from './analytics';
import type {SortFlags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {ESortState} from './state';

type SortEnv = Env<SortFlags>;

const toSortData = (list: ProductsListState | undefined): State['data'] => ({
  sort: list?.sort ?? [],
  sortValue: list?.fetchParams.sort ?? INITIAL_SORT_KEY,
  storeId: list?.fetchParams.storeId,
});

const toAnalyticsData = ({storeId}: State['data']) => ({storeId});

export const init = (env: SortEnv): Update<State> => {
  const {productsListInstanceId} = env.flags;
  const data = toSortData(productsList.read(env, productsListInstanceId));
  return pair({type: ESortState.INIT, data}, [
    publicApiProductsList.addSubscribeToState(productsListInstanceId, {
      moduleId: env.id,
      msgResult: msgs.UPDATE_PRODUCTS_STATE.type,
    }),
    analytic.productSortInitiated(toAnalyticsData(data)),
  ]);
};

export const update = makeUpdate<State, Msg, SortEnv>({
  UPDATE_PRODUCTS_STATE: (state, list) =>
    next(state.type === ESortState.INIT ? {...state, data: toSortData(list)} : state),
  PRODUCT_SORT_INITIATED: state => pair(state, analytic.productSortInitiated(toAnalyticsData(state.data))),
  APPLY_SORT: (state, {key}, {flags}) => {
    // Ignore a second press while the bottom sheet is closing.
    if (state.type === ESortState.APPLY) return next(state);
    const {sortValue, storeId} = state.data;
    return pair({type: ESortState.APPLY, data: {...state.data, sortValue: key}}, [
      makeGoBackEffect(),
      key === sortValue
        ? none()
        : [
            publicApiProductsList.changeSortValue(flags.productsListInstanceId, key),
            analytic.productSorted(toAnalyticsData(state.data), key, storeId),
          ].flat(),
    ]);
  },
  CLOSE_MODAL: handleGoBack,
});
