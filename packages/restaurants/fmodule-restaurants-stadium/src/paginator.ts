import type {Env, Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makePaginator} from '@lmco/utils-paginator';
import {mapRestaurantDTO, RestaurantsListBarsResponseHttpSchema} from '@lmco/utils-restaurants';
import type {BarsAnswer, Msg} from './messages';
import {msgs} from './messages';
import type {ListPagination, RestaurantsPage} from './state';

export const LIST_PAGINATOR_PER_PAGE = 15;

type PaginatorParams = Pick<Env, 'id'> & {readonly address: ShipAddress};

const makeBarsPaginator = ({id, address: {lat, lon}}: PaginatorParams) =>
  makePaginator<BarsAnswer, readonly RestaurantsPage[]>({
    mergePage: ({meta, restaurants}, pages = []) => [
      ...pages,
      {meta, restaurants: restaurants.map(mapRestaurantDTO)},
    ],
    makeRequestEffect: (pages = []) => ({
      requestId: id,
      effect: publicHttpApi.get({
        path: Paths.RestaurantsList({lat, lon, page: pages.length + 1, perPage: LIST_PAGINATOR_PER_PAGE}),
        schema: RestaurantsListBarsResponseHttpSchema,
        requestId: id,
        invoker: {moduleId: id, resultMsg: msgs.restaurantsReceived.type},
      }),
    }),
    makeCancelEffect: () => publicHttpApi.abort(id),
    isEmpty: pages => pages.length === 0,
    isFull: pages => pages.at(-1)?.meta.nextPage === null,
  });

export const initRestaurantsListBarsPaginator = (place: PaginatorParams): Update<ListPagination> =>
  makeBarsPaginator(place).init();

/** Updates the pages for messages that load them. Other messages don't change them. */
export const updateRestaurantsListBarsPagination = (
  msg: Msg,
  restaurants: ListPagination,
  place: PaginatorParams,
): Update<ListPagination> => {
  const paginator = makeBarsPaginator(place);
  switch (msg.type) {
    case 'restart':
      return paginator.restart(restaurants);
    case 'refresh':
      return paginator.refresh(restaurants);
    case 'loadMore':
      return paginator.loadMore(restaurants);
    case 'restaurantsReceived':
      return next(paginator.setResult(restaurants, readAnswer(msg.data)));
    default:
      return next(restaurants);
  }
};
