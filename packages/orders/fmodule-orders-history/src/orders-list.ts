import type {Effects, Env, Result, Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import {extraOf, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages, makePaginator, PaginationType} from '@lmco/utils-paginator';
import {definitionId} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {OrdersHistoryPage, ShipmentsHistoryPage} from './server';
import {OrdersHistoryHttpSchema, ShipmentsHistoryHttpSchema} from './server';
import type {OrdersPages, ShipmentsPages} from './state';

type Paged = {readonly meta: {readonly nextPage: number | null}};

/** The first page has the number 0, and the second page has the number 2. */
const nextPageOf = (pages: readonly unknown[] | undefined): number => (pages ? pages.length + 1 : 0);

/** Pages are kept in the order in which they were loaded. A page without orders counts too. */
const pageRules = {
  mergePage: <Page>(page: Page, pages: readonly Page[] = []): readonly Page[] => [...pages, page],
  isEmpty: () => false,
  isFull: (pages: readonly Paged[]) => pages.length > 0 && pages.at(-1)?.meta.nextPage === null,
};

type ModuleEnv = Pick<Env, 'id'>;

/** Two lists can be open at the same time. Closing one must not abort the requests of the other. */
const requestIdOf = ({id}: ModuleEnv, extra: string) => `${extra}/${id}`;

const requestOrders = (env: ModuleEnv, page: number, extra: string, status?: string) =>
  publicHttpApi.get({
    path: Paths.OrdersHistory({page, status}),
    schema: OrdersHistoryHttpSchema,
    requestId: requestIdOf(env, extra),
    extra,
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_ORDERS.type},
  });

const requestShipments = (env: ModuleEnv, page: number, extra: string) =>
  publicHttpApi.get({
    path: Paths.PostOrdering.ShipmentsHistory({page}),
    schema: ShipmentsHistoryHttpSchema,
    requestId: requestIdOf(env, extra),
    extra,
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_SHIPMENTS_HISTORY.type},
  });

/** Marks a response that only updates the first page. */
const FIRST_PAGE_UPDATE = `${definitionId}/renewal`;

/**
 * Reloads only the first page, because the active orders are there. The customer keeps their place in the
 * list.
 */
export const requestFirstPageUpdate = (env: ModuleEnv, isNewEndpoint: boolean): Effects => [
  publicHttpApi.abort(requestIdOf(env, FIRST_PAGE_UPDATE)),
  isNewEndpoint ? requestShipments(env, 0, FIRST_PAGE_UPDATE) : requestOrders(env, 0, FIRST_PAGE_UPDATE),
];

/** Aborts requests whose responses are no longer needed. */
export const abortRequests = (env: ModuleEnv): Effects => [
  publicHttpApi.abort(requestIdOf(env, definitionId)),
  publicHttpApi.abort(requestIdOf(env, FIRST_PAGE_UPDATE)),
];

type Pages<Page> = PaginationState<readonly Page[]>;

type WithNumber = {readonly number: string};

/**
 * New orders push others off the first page. The second page was loaded before that, so only the previous
 * first page contains them.
 */
const withMovedItems = <Item extends WithNumber>(
  fresh: readonly Item[],
  previousPage: readonly Item[] = [],
) => {
  const known = new Set(fresh.map(({number}) => number));
  return [...fresh, ...previousPage.filter(({number}) => !known.has(number))];
};

const receivePage = <Page extends Paged>(
  state: Pages<Page>,
  answer: HttpAnswer<Page, string>,
  setResult: (state: Pages<Page>, result: Result<Page, unknown>) => Pages<Page>,
  updatePage: (fresh: Page, previousPage: Page | undefined) => Page,
): Pages<Page> => {
  const read = readAnswer(answer);
  const extra = extraOf(answer);
  if (extra !== FIRST_PAGE_UPDATE) return setResult(state, read);
  if (!read.ok || !hasPages(state)) return state;
  const [previousPage, ...others] = state.data.data;
  const data = [updatePage(read.success, previousPage), ...others];
  const isLoading = state.type === PaginationType.LOADING_MORE || state.type === PaginationType.REFRESHING;
  if (isLoading) return {...state, data: {...state.data, data}};
  return {type: pageRules.isFull(data) ? PaginationType.FULL_DATA : PaginationType.DATA, data: {data}};
};

export const makeOrdersPaginator = (env: ModuleEnv, extra: string, status?: string) =>
  makePaginator<OrdersHistoryPage, readonly OrdersHistoryPage[]>({
    ...pageRules,
    makeRequestEffect: pages => ({
      requestId: requestIdOf(env, extra),
      effect: requestOrders(env, nextPageOf(pages), extra, status),
    }),
    makeCancelEffect: () => publicHttpApi.abort(requestIdOf(env, extra)),
  });

const makeShipmentsPaginator = (env: ModuleEnv) =>
  makePaginator<ShipmentsHistoryPage, readonly ShipmentsHistoryPage[]>({
    ...pageRules,
    makeRequestEffect: pages => ({
      requestId: requestIdOf(env, definitionId),
      effect: requestShipments(env, nextPageOf(pages), definitionId),
    }),
    makeCancelEffect: () => publicHttpApi.abort(requestIdOf(env, definitionId)),
  });

export const init = (env: ModuleEnv): Update<OrdersPages> => makeOrdersPaginator(env, definitionId).init();

/** Updates the older list, which contains orders with their shipments. */
export const update = (msg: Msg, state: OrdersPages, env: ModuleEnv): Update<OrdersPages> => {
  const paginator = makeOrdersPaginator(env, definitionId);
  switch (msg.type) {
    case 'RESTART':
      return paginator.restart(state);
    case 'LOAD_MORE':
      return paginator.loadMore(state);
    case 'REFRESH':
      return paginator.refresh(state);
    case 'RECEIVE_ORDERS':
      return next(
        receivePage(state, msg.data, paginator.setResult, (fresh, previousPage) => ({
          ...fresh,
          orders: withMovedItems(fresh.orders, previousPage?.orders),
        })),
      );
    default:
      return next(state);
  }
};

export const initShipmentsHistoryPaginator = (env: ModuleEnv): Update<ShipmentsPages> =>
  makeShipmentsPaginator(env).init();

/** Updates the newer list, which contains only shipments. */
export const updateShipmentsHistory = (
  msg: Msg,
  state: ShipmentsPages,
  env: ModuleEnv,
): Update<ShipmentsPages> => {
  const paginator = makeShipmentsPaginator(env);
  switch (msg.type) {
    case 'RESTART':
      return paginator.restart(state);
    case 'LOAD_MORE':
      return paginator.loadMore(state);
    case 'REFRESH':
      return paginator.refresh(state);
    case 'RECEIVE_SHIPMENTS_HISTORY':
      return next(
        receivePage(state, msg.data, paginator.setResult, (fresh, previousPage) => ({
          ...fresh,
          shipments: withMovedItems(fresh.shipments, previousPage?.shipments),
        })),
      );
    default:
      return next(state);
  }
};
