import type {Effects, Env, Update} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {cachePreloaderPublicApi} from '@lmco/smodule-cache-preloader';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {makePaginator} from '@lmco/utils-paginator';
import type {RestaurantsListDTO} from '@lmco/utils-restaurants';
import {mapRestaurantDTO, RestaurantsListResponseHttpSchema} from '@lmco/utils-restaurants';
import type {ListFilters} from '../filters';
import {mapFetchParamsFilters} from '../filters';
import {DEFAULT_PER_PAGE} from './constants';
import {msgs} from './messages';
import type {ListPagination, RestaurantsPage, RestaurantsPages, State} from './state';

export type FetchOptions = {
  readonly address?: ShipAddress | null | undefined;
  readonly perPage?: number | undefined;
  readonly include?: readonly string[] | undefined;
  readonly selectionIds?: readonly string[] | undefined;
  /** Whether the screen that contains the list is complete without these restaurants. */
  readonly isLowPriority?: boolean | undefined;
};

type PageRequest = FetchOptions & {
  readonly listFilters: ListFilters;
  readonly page?: number | undefined;
  readonly retailerId?: string | number | undefined;
};

/** The parameters of the request for a page. */
export const mapFetchParams = ({
  address,
  perPage = DEFAULT_PER_PAGE,
  listFilters,
  selectionIds,
  ...others
}: PageRequest) => ({
  ...others,
  filters: mapFetchParamsFilters(listFilters),
  labelUuids: listFilters.categories.filter(({isSelected}) => isSelected).map(({uuid}) => uuid),
  lat: address?.lat ?? 0,
  lon: address?.lon ?? 0,
  perPage,
  ...(selectionIds && {selectionIds}),
});

export const makeLoadListEffect = (
  requestId: string,
  moduleId: string,
  {isLowPriority = false, ...request}: PageRequest,
): Effects => {
  const path = Paths.RestaurantsList(mapFetchParams(request));
  return [
    // The main screen sends this request, so the next start of the app sends it in advance.
    isLowPriority ? cachePreloaderPublicApi.updateRestaurantsRequestParams({path}) : none(),
    publicHttpApi.get({
      path,
      schema: RestaurantsListResponseHttpSchema,
      requestId,
      isLowPriority,
      queryOptions: isLowPriority ? {useCache: true, ttl: 1000} : {},
      invoker: {moduleId, resultMsg: msgs.RECEIVE_RESTAURANTS.type},
    }),
  ];
};

const toPage = (answer: RestaurantsListDTO): RestaurantsPage => ({
  meta: answer.meta,
  fullFilters: answer.filters,
  fastFilters: answer.fastFilters,
  restaurantLabels: answer.allRestaurantLabels,
  restaurants: answer.restaurants.map(mapRestaurantDTO),
  labelGroups: answer.labelGroups,
  disabledBySurge: answer.disabledBySurge,
});

export const makeRestaurantsPaginator = (
  env: Pick<Env, 'id'>,
  requestId: string,
  {data}: {readonly data: Pick<State['data'], 'listFilters' | 'address'>},
  {address = data.address, ...options}: FetchOptions = {},
) =>
  makePaginator<RestaurantsListDTO, RestaurantsPages>({
    mergePage: (answer, pages = []) => [...pages, toPage(answer)],
    makeRequestEffect: (pages = []) => ({
      requestId,
      effect: makeLoadListEffect(requestId, env.id, {
        ...options,
        page: pages.length + 1,
        listFilters: data.listFilters,
        address,
      }),
    }),
    makeCancelEffect: () => publicHttpApi.abort(requestId),
    isEmpty: pages => pages.length === 0,
    isFull: pages => pages.at(-1)?.meta.nextPage === null,
  });

export const initPaginator = (
  env: Pick<Env, 'id'>,
  state: State,
  options: FetchOptions,
): Update<ListPagination> => makeRestaurantsPaginator(env, env.id, state, options).init();
