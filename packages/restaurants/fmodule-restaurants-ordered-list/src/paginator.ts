import type {Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {removeRestaurantsDuplicates} from '@lmco/fmodule-restaurants';
import {makeCancelHttpEffect, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makePaginator} from '@lmco/utils-paginator';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {RestaurantOrderedAnswer} from './server';
import {mapRestaurantOrderedDTO, RestaurantsOrderedHttpSchema} from './server';
import type {OrderedPages, ReadyState} from './state';

export const LIST_PAGINATOR_PER_PAGE = 15;
export const SHELF_LIST_PAGINATOR_PER_PAGE = 10;

type PaginatorParams = {
  readonly moduleId: string;
  readonly isShelf: boolean;
  readonly fetchParams: {readonly address: Point};
};

const makeOrderedListPaginator = ({moduleId, isShelf, fetchParams: {address}}: PaginatorParams) =>
  makePaginator<RestaurantOrderedAnswer, OrderedPages>({
    mergePage: ({meta, restaurants}, known = {count: 0, meta, restaurants: []}) => ({
      count: known.count + 1,
      meta,
      restaurants: removeRestaurantsDuplicates([
        ...known.restaurants,
        ...restaurants.map(mapRestaurantOrderedDTO),
      ]),
    }),
    makeRequestEffect: known => ({
      requestId: moduleId,
      effect: publicHttpApi.get({
        path: Paths.RestaurantsOrdered({
          address,
          page: (known?.count ?? 0) + 1,
          perPage: isShelf ? SHELF_LIST_PAGINATOR_PER_PAGE : LIST_PAGINATOR_PER_PAGE,
        }),
        schema: RestaurantsOrderedHttpSchema,
        requestId: moduleId,
        invoker: {moduleId, resultMsg: msgs.ORDERED_LIST_RECEIVED.type},
      }),
    }),
    makeCancelEffect: () => makeCancelHttpEffect(moduleId),
    isEmpty: ({restaurants}) => restaurants.length === 0,
    isFull: ({meta}) => !meta?.nextPage,
  });

export const initOrderedListPaginator = (params: PaginatorParams) => makeOrderedListPaginator(params).init();

/** Returns the pages after a message. Messages that aren't about pages don't change them. */
export const updateOrderedListPagination = ({
  msg,
  state: {
    data: {pages},
  },
  ...params
}: PaginatorParams & {readonly msg: Msg; readonly state: ReadyState}): Update<
  ReadyState['data']['pages']
> => {
  const paginator = makeOrderedListPaginator(params);
  switch (msg.type) {
    case msgs.ORDERED_LIST_LOAD_MORE.type:
      return paginator.loadMore(pages);
    case msgs.ORDERED_LIST_REFRESH.type:
      return paginator.refresh(pages);
    case msgs.ORDERED_LIST_RESTART.type:
      return paginator.restart(pages);
    case msgs.ORDERED_LIST_RECEIVED.type:
      return next(paginator.setResult(pages, readAnswer(msg.data)));
    default:
      return next(pages);
  }
};
