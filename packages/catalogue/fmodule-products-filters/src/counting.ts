import type {Effects, Env, Update} from '@lmco/core-runtime';
import {pair} from '@lmco/core-runtime';
import {isEqual} from '@lmco/core-utils';
import {extraOf, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {INITIAL_SORT_KEY, normalizeFilterableResult} from '@lmco/smodule-product-facets';
import type {ProductFilter, ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import {prepareFetchParams} from '@lmco/smodule-product-list-paginator';
import type {FiltersFlags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {CountHttpSchema} from './server';
import type {State} from './state';

export type FiltersEnv = Env<FiltersFlags>;

type CountEnv = Pick<FiltersEnv, 'id' | 'flags'>;

const getCountRequestId = ({id}: Pick<FiltersEnv, 'id'>) => `${id}/count`;

export const stopCounting = (env: Pick<FiltersEnv, 'id'>): Effects =>
  publicHttpApi.abort(getCountRequestId(env));

/** Requests a page with a single product, because only the total and the facets are needed. */
const requestCount = (env: CountEnv, fetchParams: ProductListFetchParams, filter: ProductFilter): Effects => {
  const query = {
    limit: 1,
    productsOffset: 0,
    sort: fetchParams.sort ?? INITIAL_SORT_KEY,
    ...prepareFetchParams({...fetchParams, filter}, undefined),
  };
  return publicHttpApi.get({
    path: fetchParams.productSelectionId
      ? Paths.productSelection.ProductSelection(query)
      : Paths.entities({...query, disableSpellcheck: env.flags.disableSpellcheck ?? false}),
    schema: CountHttpSchema,
    requestId: getCountRequestId(env),
    extra: filter,
    invoker: {moduleId: env.id, resultMsg: msgs.loadedFetchFilters.type},
  });
};

/** Stores the current selection, and requests the number of products for it. */
export const updateSelection = (state: State, values: ProductFilter, env: CountEnv): Update<State> =>
  pair({...state, newFiltersData: {...state.newFiltersData, values, isCounting: true}}, [
    stopCounting(env),
    requestCount(env, state.fetchParams, values),
  ]);

type CountResponse = Extract<Msg, {readonly type: 'loadedFetchFilters'}>['data'];

export const receiveCount = (state: State, answer: CountResponse): State => {
  const {newFiltersData} = state;
  const extra = extraOf(answer);
  // The selection has changed since the request, or the screen is closed.
  if (!newFiltersData || !isEqual(extra, newFiltersData.values)) return state;
  const count = readAnswer(answer);
  const filtersAfterCount = {...newFiltersData, isCounting: false};
  if (!count.ok)
    return {...state, newFiltersData: {...filtersAfterCount, total: undefined}, isShowNotification: false};
  const {facets, meta} = count.success;
  const total = meta.total ?? meta.productsTotalCount ?? undefined;
  return {
    ...state,
    newFiltersData: {
      ...filtersAfterCount,
      total,
      facets: facets.length > 0 ? normalizeFilterableResult(facets) : newFiltersData.facets,
    },
    isShowNotification: total === 0,
  };
};
