import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeCancelDispatch, next, pair} from '@lmco/core-runtime';
import {getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import type {
  FavoritesLineItem,
  FavoritesTab,
  GroupedItems,
  ItemsResponse,
  WishListItemsResponse,
} from '@lmco/smodule-favorites';
import {
  convertProductsToLineItems,
  flatItems,
  getFavoritesFromEnv,
  getPagesRequestId,
  getValueByTab,
  groupItemsByStock,
  hasUnsentLikes,
  ITEMS_PER_PAGE,
  makeGetLikedItemsHttpEffect,
  makeGetPurchasedItemsHttpEffect,
  makeGetWishListItemsHttpEffect,
  makeShowErrorNotificationEffect,
} from '@lmco/smodule-favorites';
import type {HttpAnswer} from '@lmco/smodule-http';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {getPacks} from '@lmco/smodule-product-operations';
import {getQuantityLabel} from '@lmco/utils-formatters';
import type {Filters} from './filters';
import {getAppliedFilters, NO_FILTERS, syncFilters} from './filters';

/** The lists show what the stores near these coordinates sell. */
export type DeliveryCoords = {readonly lat: number; readonly lon: number};

export type TabState = {
  readonly type: /** Nothing was requested yet, because the customer isn't signed in or has no address. */
    | 'Initial'
    | 'Loading'
    | 'Ready'
    | 'Empty'
    | 'FetchingMore'
    /** Loading for other retailers. The products of the previous ones stay visible. */
    | 'Refetching'
    /** The customer pulled to refresh. The visible products are still valid. */
    | 'Refreshing'
    /** Like `Refreshing`, but in the background, without an indicator or an error message. */
    | 'Renewing'
    /** If the list is empty, its first page failed to load, otherwise the next page. */
    | 'Failure';
  readonly data: {
    readonly items: GroupedItems;
    readonly filters: Filters;
    readonly meta: {readonly nextPage: number | null};
    readonly place?: DeliveryCoords | undefined;
    readonly requestedAt?: number | undefined;
    /** The list should be reloaded, for example because likes have changed since the request. */
    readonly isStale: boolean;
    /** The list was requested while a like was still being sent, so the response may lack it. */
    readonly mayLackLikes?: boolean | undefined;
    /** The server's list has changed since the last page was loaded, so its pages now start elsewhere. */
    readonly haveServerPagesMoved: boolean;
    /** The link to the wishlist. */
    readonly sharingUrl?: string | undefined;
    /** Products removed from the wishlist whose removal the server hasn't confirmed yet. */
    readonly removed?: readonly FavoritesLineItem[] | undefined;
  };
};

const NO_ITEMS: GroupedItems = {inStock: [], outOfStock: []};

export const initState = (): TabState => ({
  type: 'Initial',
  data: {
    items: NO_ITEMS,
    filters: NO_FILTERS,
    meta: {nextPage: 1},
    isStale: false,
    haveServerPagesMoved: false,
  },
});

export const withTabData = (state: TabState, data: Partial<TabState['data']>): TabState => ({
  ...state,
  data: {...state.data, ...data},
});

export const hasItems = ({data: {items}}: TabState): boolean =>
  items.inStock.length + items.outOfStock.length > 0;

export const getCurrentOrderCoords = (env: Pick<Env, 'state'>): DeliveryCoords | undefined => {
  const {lat, lon} = getLastShipAddressFromEnv(env) ?? {};
  return lat && lon ? {lat, lon} : undefined;
};

type ListEnv = Pick<Env, 'id' | 'state' | 'isAuthorized' | 'currentTime'>;

const requestPage = (tab: FavoritesTab, state: TabState, place: DeliveryCoords, page: number, env: ListEnv) =>
  getValueByTab(tab, {
    liked: makeGetLikedItemsHttpEffect,
    purchased: makeGetPurchasedItemsHttpEffect,
    wishlist: makeGetWishListItemsHttpEffect,
  })(env.id, place, page, getAppliedFilters(state.data.filters));

/** Timer of the reload that waits in case the customer removes more filter chips. */
export const getTimerId = (tab: FavoritesTab, {id}: Pick<Env, 'id'>): string => `${id}/${tab}`;

/** Cancels the page requests, including the one that is still waiting for its timer. */
export const cancelPageRequests = (tab: FavoritesTab, env: Pick<Env, 'id'>): Effects => [
  makeCancelDispatch(getTimerId(tab, env)),
  publicHttpApi.abort(getPagesRequestId(env.id, tab)),
];

/** Requests the first page and cancels the requests that are still running. */
export const load = (
  state: TabState,
  tab: FavoritesTab,
  env: ListEnv,
  type: 'Loading' | 'Refetching' | 'Refreshing' | 'Renewing' = 'Loading',
): Update<TabState> => {
  const place = getCurrentOrderCoords(env);
  const {data} = state;
  if (!place || !env.isAuthorized) return next(withTabData(initState(), {filters: data.filters}));
  const items = type === 'Loading' ? NO_ITEMS : data.items;
  const mayLackLikes = hasUnsentLikes(env);
  return pair(
    {type, data: {...data, items, place, requestedAt: env.currentTime, isStale: false, mayLackLikes}},
    [cancelPageRequests(tab, env), requestPage(tab, state, place, 1, env)],
  );
};

/** Reloads the list once the server has received the likes that the list may have lacked. */
export const reloadIfLikesWereMissing = (
  state: TabState,
  tab: FavoritesTab,
  env: ListEnv,
): Update<TabState> =>
  state.data.mayLackLikes && !hasUnsentLikes(env)
    ? load(state, tab, env, hasItems(state) ? 'Renewing' : 'Loading')
    : next(state);

export const updateFetchMoreItems = (state: TabState, tab: FavoritesTab, env: ListEnv): Update<TabState> => {
  const {type, data} = state;
  const {nextPage} = data.meta;
  if (type === 'Failure' && !hasItems(state)) return load(state, tab, env);
  if ((type !== 'Ready' && type !== 'Failure') || !data.place || !nextPage || !env.isAuthorized)
    return next(state);
  // A product may have moved up to the previous page, so that page is requested again.
  const page = data.haveServerPagesMoved ? Math.max(1, nextPage - 1) : nextPage;
  return pair(
    {type: 'FetchingMore', data: {...data, haveServerPagesMoved: false}},
    requestPage(tab, state, data.place, page, env),
  );
};

const join = (known: readonly FavoritesLineItem[], more: readonly FavoritesLineItem[]) => [
  ...known,
  ...more.filter(({product}) => !known.some(item => item.product.id === product.id)),
];

/** Replaces the first page only. The products after it stay where the customer has scrolled to. */
const replaceFirstPage = (
  known: readonly FavoritesLineItem[],
  top: readonly FavoritesLineItem[],
  tab: FavoritesTab,
): readonly FavoritesLineItem[] => {
  const skus = new Set(top.map(({product}) => product.sku));
  return [
    ...top,
    ...known.filter(({product, isLiked}) => (tab !== 'liked' || isLiked) && !skus.has(product.sku)),
  ];
};

const fail = (state: TabState): Update<TabState> => {
  const shown: TabState = {...withTabData(state, {isStale: true}), type: hasItems(state) ? 'Ready' : 'Empty'};
  switch (state.type) {
    case 'Refreshing':
      return pair(shown, makeShowErrorNotificationEffect());
    case 'Renewing':
      return next(shown);
    case 'FetchingMore':
      return next({...state, type: 'Failure'});
    default:
      return next({...withTabData(state, {items: NO_ITEMS}), type: 'Failure'});
  }
};

const REQUESTING_STATES: readonly TabState['type'][] = [
  'Loading',
  'Refetching',
  'Refreshing',
  'Renewing',
  'FetchingMore',
];

export const receivePage = (
  state: TabState,
  response: HttpAnswer<ItemsResponse | WishListItemsResponse>,
  tab: FavoritesTab,
  env: ListEnv,
  isCartServiceEnabled: boolean,
): Update<TabState> => {
  if (!REQUESTING_STATES.includes(state.type)) return next(state);
  const answer = readAnswer(response);
  if (!answer.ok) return fail(state);
  const {data, meta} = answer.success;
  const removed = new Set(state.data.removed?.map(({product}) => product.sku));
  const received = convertProductsToLineItems(
    data.products.filter(({product}) => !removed.has(product.sku)),
    getFavoritesFromEnv(env),
    env,
    isCartServiceEnabled,
    tab,
  );
  const isMore = state.type === 'FetchingMore';
  const known = flatItems(state.data.items);
  const isTop = state.type === 'Renewing' && known.length > ITEMS_PER_PAGE;
  const items = isMore ? join(known, received) : isTop ? replaceFirstPage(known, received, tab) : received;
  const shown: TabState = {
    type: items.length > 0 ? 'Ready' : 'Empty',
    data: {
      ...state.data,
      items: groupItemsByStock(items),
      filters: syncFilters(state.data.filters, data.availableRetailers),
      meta: isTop ? state.data.meta : {nextPage: meta.nextPage},
      haveServerPagesMoved: isTop || (isMore && state.data.haveServerPagesMoved),
      sharingUrl: 'wishlist' in data ? data.wishlist.sharingUrl : undefined,
    },
  };
  // If a page has only known products, the next one is requested at once: the list didn't grow, so
  // `onEndReached` won't fire again.
  return isMore && items.length === known.length ? updateFetchMoreItems(shown, tab, env) : next(shown);
};

/** The age at which the prices and stock of a list are worth reloading. */
const MAX_LIST_AGE_MS = 5 * 60 * 1000;

/** Reloads the list if needed, when the customer comes back to it. */
export const reloadIfOutdated = (state: TabState, tab: FavoritesTab, env: ListEnv): Update<TabState> => {
  const {type, data} = state;
  const place = getCurrentOrderCoords(env);
  const isElsewhere = place?.lat !== data.place?.lat || place?.lon !== data.place?.lon;
  const hasFailed = type === 'Failure' && !hasItems(state);
  if (type === 'Initial' || isElsewhere || hasFailed) return load(state, tab, env);
  const isOld = env.currentTime - (data.requestedAt ?? 0) > MAX_LIST_AGE_MS;
  return (data.isStale || isOld) && (type === 'Ready' || type === 'Empty')
    ? load(state, tab, env, 'Renewing')
    : next(state);
};

export const changeItems = (
  state: TabState,
  change: (item: FavoritesLineItem) => FavoritesLineItem,
): TabState => {
  const {inStock, outOfStock} = state.data.items;
  return withTabData(state, {
    items: {inStock: inStock.map(change), outOfStock: outOfStock.map(change)},
  });
};

/** Copies the quantities from the cart, which change as soon as a button is pressed. */
export const syncCounts = (state: TabState): TabState =>
  changeItems(state, item => {
    const count = getPacks(item.product);
    return count === item.count
      ? item
      : {...item, count, quantityLabel: getQuantityLabel(item.product, count)};
  });

export const syncLikes = (state: TabState, env: Pick<Env, 'state'>): TabState => {
  const marks = getFavoritesFromEnv(env);
  return changeItems(state, item => {
    const isLiked = marks[item.product.sku] ?? item.isLiked;
    return isLiked === item.isLiked ? item : {...item, isLiked};
  });
};
