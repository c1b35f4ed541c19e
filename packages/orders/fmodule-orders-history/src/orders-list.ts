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

type Me = Pick<Env, 'id'>;

/** Two lists can be open at the same time. Closing one must not abort the requests of the other. */
const requestIdOf = ({id}: Me, extra: string) => `${extra}/${id}`;

const askForOrders = (env: Me, page: number, extra: string, status?: string) =>
  publicHttpApi.get({
    path: Paths.OrdersHistory({page, status}),
    schema: OrdersHistoryHttpSchema,
    requestId: requestIdOf(env, extra),
    extra,
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_ORDERS.type},
  });

const askForShipments = (env: Me, page: number, extra: string) =>
  publicHttpApi.get({
    path: Paths.PostOrdering.ShipmentsHistory({page}),
    schema: ShipmentsHistoryHttpSchema,
    requestId: requestIdOf(env, extra),
    extra,
    invoker: {moduleId: env.id, resultMsg: msgs.RECEIVE_SHIPMENTS_HISTORY.type},
  });

/** Marks a response that only updates the first page. */
const RENEWAL = `${definitionId}/renewal`;

/**
 * Reloads only the first page, because the active orders are there. The customer keeps their place in the
 * list.
 */
export const askForRenewal = (env: Me, isNewEndpoint: boolean): Effects => [
  publicHttpApi.abort(requestIdOf(env, RENEWAL)),
  isNewEndpoint ? askForShipments(env, 0, RENEWAL) : askForOrders(env, 0, RENEWAL),
];

/** Aborts requests whose responses are no longer needed. */
export const abortRequests = (env: Me): Effects => [
  publicHttpApi.abort(requestIdOf(env, definitionId)),
  publicHttpApi.abort(requestIdOf(env, RENEWAL)),
];

type Pages<Page> = PaginationState<readonly Page[]>;

type Numbered = {readonly number: string};

/**
 * New orders push others off the first page. The second page was loaded before that, so only the previous
 * first page contains them.
 */
const withPushedOff = <Item extends Numbered>(fresh: readonly Item[], former: readonly Item[] = []) => {
  const known = new Set(fresh.map(({number}) => number));
  return [...fresh, ...former.filter(({number}) => !known.has(number))];
};

const receive = <Page extends Paged>(
  state: Pages<Page>,
  answer: HttpAnswer<Page, string>,
  setResult: (state: Pages<Page>, result: Result<Page, unknown>) => Pages<Page>,
  renewPage: (fresh: Page, former: Page | undefined) => Page,
): Pages<Page> => {
  const read = readAnswer(answer);
  const extra = extraOf(answer);
  if (extra !== RENEWAL) return setResult(state, read);
  if (!read.ok || !hasPages(state)) return state;
  const [former, ...others] = state.data.data;
  const data = [renewPage(read.success, former), ...others];
  const isLoading = state.type === PaginationType.LOADING_MORE || state.type === PaginationType.REFRESHING;
  if (isLoading) return {...state, data: {...state.data, data}};
  return {type: pageRules.isFull(data) ? PaginationType.FULL_DATA : PaginationType.DATA, data: {data}};
};

export const makeOrdersPaginator = (env: Me, extra: string, status?: string) =>
  makePaginator<OrdersHistoryPage, readonly OrdersHistoryPage[]>({
    ...pageRules,
    makeRequestEffect: pages => ({
      requestId: requestIdOf(env, extra),
      effect: askForOrders(env, nextPageOf(pages), extra, status),
    }),
    makeCancelEffect: () => publicHttpApi.abort(requestIdOf(env, extra)),
  });

const makeShipmentsPaginator = (env: Me) =>
  makePaginator<ShipmentsHistoryPage, readonly ShipmentsHistoryPage[]>({
    ...pageRules,
    makeRequestEffect: pages => ({
      requestId: requestIdOf(env, definitionId),
      effect: askForShipments(env, nextPageOf(pages), definitionId),
    }),
    makeCancelEffect: () => publicHttpApi.abort(requestIdOf(env, definitionId)),
  });

export const init = (env: Me): Update<OrdersPages> => makeOrdersPaginator(env, definitionId).init();

/** Updates the older list, which contains orders with their shipments. */
export const update = (msg: Msg, state: OrdersPages, env: Me): Update<OrdersPages> => {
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
        receive(state, msg.data, paginator.setResult, (fresh, former) => ({
          ...fresh,
          orders: withPushedOff(fresh.orders, former?.orders),
        })),
      );
    default:
      return next(state);
  }
};

export const initShipmentsHistoryPaginator = (env: Me): Update<ShipmentsPages> =>
  makeShipmentsPaginator(env).init();

/** Updates the newer list, which contains only shipments. */
export const updateShipmentsHistory = (msg: Msg, state: ShipmentsPages, env: Me): Update<ShipmentsPages> => {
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
        receive(state, msg.data, paginator.setResult, (fresh, former) => ({
          ...fresh,
          shipments: withPushedOff(fresh.shipments, former?.shipments),
        })),
      );
    default:
      return next(state);
  }
};
