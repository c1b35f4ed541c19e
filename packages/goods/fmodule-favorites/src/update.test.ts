import {CartService} from '@lmco/cart-service';
import type {Effects, Env} from '@lmco/core-runtime';
import {instanceModuleId as chosenStoreId} from '@lmco/smodule-chosen-store';
import * as currentOrder from '@lmco/smodule-current-order';
import type {ItemsResponse} from '@lmco/smodule-favorites';
import {publicFavoritesApi} from '@lmco/smodule-favorites';
import {publicFavoritesAnnouncementDotsApi} from '@lmco/smodule-favorites-announcement-dots';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {makeProductDTO} from '@lmco/smodule-products';
import {beforeEach, expect, it, vi} from 'vitest';
import {flatPrevSelectedFilters} from './filters';
import type {Msg, TabMsg} from './messages';
import {makeLikedTabMsg, makeMsgForTab, makeTabsMsg, msgs, tabMsgs} from './messages';
import {otherRetailersMsgs} from './others/messages';
import type {OffersResponse} from './others/server';
import type {State} from './state';
import {getTab} from './tabs';
import {init, update} from './update';

vi.mock('@lmco/smodule-current-order', {spy: true});

beforeEach(() => {
  vi.spyOn(publicFeatureFlagsApi, 'getFeatureState').mockReturnValue([{enabled: true}, []] as never);
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
  vi.spyOn(CartService, 'getPacks').mockReturnValue(0);
  vi.spyOn(CartService, 'getCurrentAddress').mockReturnValue({lat: 55, lon: 37} as never);
});

const appearance = {backgroundColor: '#fff'};
const shops = [1, 2, 3].map(id => ({id, name: `Магазин ${id}`, vertical: 'grocery' as const}));

const page = (ids: readonly number[], nextPage: number | null = null): ItemsResponse => ({
  data: {
    products: ids.map(id => ({
      product: {...makeProductDTO(), id, sku: `sku-${id}`, requirements: []},
      inStock: true,
      otherRetailersCount: 1,
      liked: true,
      storeId: 1,
      retailerAppearance: appearance,
      vertical: 'grocery',
    })),
    availableRetailers: shops,
  },
  meta: {currentPage: 1, nextPage, perPage: 25, totalCount: 60, totalPages: 3},
});

const open = (tab?: string, isAuthorized = true, changes: object[] = [], chosenStore?: object) => {
  const marks: Record<string, boolean> = {};
  const states: Record<string, unknown> = {
    'favorites-smodule': {items: marks, changes},
    [chosenStoreId]: {chosenStore},
  };
  const env = {
    id: 'favourites',
    isAuthorized,
    currentTime: 1,
    flags: tab ? {tab} : undefined,
    state: {get: (id: string) => states[id]},
  } as unknown as Env<{tab?: string} | undefined>;
  let [state, effects]: readonly [State, Effects] = init(env);
  const send = (...messages: readonly Msg[]): string =>
    messages
      .map(message => {
        [state, effects] = update(message, state, env);
        return JSON.stringify(effects);
      })
      .join('');
  const liked = (msg: TabMsg) => send(makeMsgForTab('liked', msg));
  const shown = () => {
    const {type, data} = getTab(state.tabs, state.currentTab);
    return [type, data.items.inStock.map(({product}) => product.serverId)];
  };
  const wait = (ms: number) => Object.assign(env, {currentTime: env.currentTime + ms});
  return {send, liked, shown, marks, wait, get: () => state, begun: effects};
};

const loaded = (...args: Parameters<typeof page>) =>
  msgs.LIKED_PRODUCTS_LOADED(makeAnswer(page(...args), undefined));
const failed = () => msgs.LIKED_PRODUCTS_LOADED(makeErrorAnswer(0, {}, undefined));
const pagesIn = (effects: string) => [...effects.matchAll(/_by_location\?page=(\d+)/g)].map(([, n]) => n);

it.each([
  [undefined, 'liked'],
  ['wishlist', 'wishlist'],
  ['unknown', 'liked'],
])('for the parameter "%s" opens the tab "%s" and hides the announcement dot', (tab, expected) => {
  const {get, begun} = open(tab);
  expect(get()).toMatchObject({currentTab: expected, isRefreshTabOnFocus: false});
  expect(begun).toContainEqual(publicFavoritesAnnouncementDotsApi.setShouldShowDot(false));
});

it('shows each product once, even if products move between the pages of the server', () => {
  const {send, liked, shown} = open();
  send(loaded([1, 2], 2));
  expect(pagesIn(liked(tabMsgs.FETCH_MORE()))).toEqual(['2']);
  // Pressing a heart in the meantime doesn't request the page again.
  liked(tabMsgs.TOGGLE_LIKE('1'));
  expect(pagesIn(liked(tabMsgs.FETCH_MORE()))).toEqual([]);
  send(loaded([3, 4], 3));
  // The server's list is one product shorter now, so a product has moved up to the previous page.
  expect(pagesIn(liked(tabMsgs.FETCH_MORE()))).toEqual(['2']);
  send(loaded([4, 5]));
  expect(shown()).toEqual(['Ready', [1, 2, 3, 4, 5]]);
  expect(pagesIn(liked(tabMsgs.FETCH_MORE()))).toEqual([]);
});

it('allows a retry after each failure', () => {
  const {send, liked, shown} = open();
  send(failed());
  expect(shown()).toEqual(['Failure', []]);
  expect(pagesIn(liked(tabMsgs.FETCH_MORE()))).toEqual(['1']);
  send(loaded([1], 2));
  liked(tabMsgs.FETCH_MORE());
  send(failed());
  expect(shown()).toEqual(['Failure', [1]]);
  expect(pagesIn(liked(tabMsgs.FETCH_MORE()))).toEqual(['2']);
  send(loaded([2]), msgs.REFRESH_CURRENT_TAB());
  expect(send(failed())).toContain('snackbar');
  expect(shown()).toEqual(['Ready', [1, 2]]);
});

it('reloads when the customer comes back after liking a product elsewhere', () => {
  const {send, marks, shown, get, wait} = open();
  send(loaded([1]));
  expect(pagesIn(send(msgs.SCREEN_FOCUSED()))).toEqual([]);
  Object.assign(marks, {'sku-1': false, 'sku-2': true});
  send(msgs.FAVORITES_STATE_UPDATED());
  // An unliked product stays in the list, in case it was a mistake.
  expect(shown()).toEqual(['Ready', [1]]);
  expect(getTab(get().tabs, 'liked').data.items.inStock[0]?.isLiked).toBe(false);
  expect(pagesIn(send(msgs.SCREEN_FOCUSED()))).toEqual(['1']);
  send(loaded([2]));
  expect(shown()).toEqual(['Ready', [2]]);
  wait(10 * 60 * 1000);
  expect(pagesIn(send(msgs.SCREEN_FOCUSED()))).toEqual(['1']);
});

it('reloads once the server has received a like that was sent just before the screen opened', () => {
  const changes = [{sku: 'sku-2', isIn: true}];
  const {send, shown} = open('liked', true, changes);
  send(loaded([1]));
  expect(pagesIn(send(msgs.FAVORITES_STATE_UPDATED()))).toEqual([]);
  changes.pop();
  expect(pagesIn(send(msgs.FAVORITES_STATE_UPDATED()))).toEqual(['1']);
  send(loaded([2, 1]));
  expect(shown()).toEqual(['Ready', [2, 1]]);
  expect(pagesIn(send(msgs.FAVORITES_STATE_UPDATED()))).toEqual([]);
});

it('reloads after a liked product was swiped away, once the server has responded', () => {
  const {send, liked, shown} = open();
  send(loaded([1, 2]));
  liked(tabMsgs.REMOVE_ITEM('1'));
  expect(shown()).toEqual(['Ready', [2]]);
  expect(pagesIn(send(msgs.FAVORITES_STATE_UPDATED()))).toEqual(['1']);
  // The server has refused, so the product is still in the list.
  send(loaded([1, 2]));
  expect(shown()).toEqual(['Ready', [1, 2]]);
});

it('puts new likes on top of a long list and keeps the rest of the loaded products', () => {
  const {send, liked, marks, shown} = open();
  const ids = (from: number, to: number) => Array.from({length: to - from + 1}, (_, index) => from + index);
  send(loaded(ids(1, 25), 2));
  liked(tabMsgs.FETCH_MORE());
  send(loaded(ids(26, 50), 3));
  Object.assign(marks, {'sku-2': false, 'sku-99': true});
  expect(pagesIn(send(msgs.FAVORITES_STATE_UPDATED(), msgs.SCREEN_FOCUSED()))).toEqual(['1']);
  send(loaded([99, 1, ...ids(3, 25)], 2));
  expect(shown()).toEqual(['Ready', [99, 1, ...ids(3, 50)]]);
  // The previous page may have changed, so it is loaded again. If it has nothing new, the next page follows.
  expect(pagesIn(liked(tabMsgs.FETCH_MORE()))).toEqual(['2']);
  expect(pagesIn(send(loaded(ids(26, 50), 3)))).toEqual(['3']);
});

it('retries when the customer or the connection comes back', () => {
  const {send, shown} = open();
  send(failed());
  expect(pagesIn(send(msgs.SCREEN_FOCUSED()))).toEqual(['1']);
  expect(shown()).toEqual(['Loading', []]);
  send(failed());
  expect(pagesIn(send(msgs.INTERNET_CHANGED({isInternetReachable: true})))).toEqual(['1']);
});

it("shows an unlike at once even if the list of likes couldn't be loaded", () => {
  const {send, liked, get} = open();
  send(loaded([1]));
  const heart = () => getTab(get().tabs, 'liked').data.items.inStock[0]?.isLiked;
  expect(liked(tabMsgs.TOGGLE_LIKE('1'))).toContain('"isLiked":true');
  expect(heart()).toBe(false);
});

it("removes the customer's products at sign-out", () => {
  const {send, shown} = open();
  send(loaded([1]));
  const {send: sendGuest, shown: shownToGuest} = open(undefined, false);
  sendGuest(loaded([1]));
  expect(shownToGuest()).toEqual(['Initial', []]);
  send(msgs.AUTHORIZATION_STATE_CHANGED(false));
  expect(shown()[1]).toEqual([]);
});

it('filters the list by the applied filters only', () => {
  const {send, liked, shown} = open();
  const storesIn = (effects: string) => /stores_ids=([\d,%C]+)/.exec(effects)?.[1];
  send(loaded([1], 2));
  liked(tabMsgs.OPEN_FILTERS());
  liked(tabMsgs.TOGGLE_FILTER(2));
  // A choice that wasn't applied has no effect.
  expect(storesIn(liked(tabMsgs.FETCH_MORE()))).toBeUndefined();
  liked(tabMsgs.CLOSE_FILTERS());
  liked(tabMsgs.OPEN_FILTERS());
  liked(tabMsgs.TOGGLE_FILTER(1));
  liked(tabMsgs.TOGGLE_FILTER(3));
  expect(storesIn(liked(tabMsgs.APPLY_FILTERS()))).toMatch(/^1(,|%2C)3$/);
  liked(tabMsgs.CLOSE_FILTERS());
  send(loaded([7]));
  // The visible products stay until the customer has finished removing chips.
  expect(liked(tabMsgs.REMOVE_FILTER(1))).toContain('"timeMs":1500');
  expect(shown()).toEqual(['Refetching', [7]]);
  expect(storesIn(liked(tabMsgs.GET_ITEMS()))).toBe('3');
});

it('filters by the retailer from which it was opened, until its chip is removed', () => {
  const {send, get} = open('purchased');
  const storesIn = (effects: string) => /stores_ids=([\d,%C]+)/.exec(effects)?.[1];
  const retailer = {id: 2, name: 'Бодрый барсук'};
  expect(storesIn(send(msgs.OPENED_AGAIN({tab: 'purchased', retailer})))).toBe('2');
  expect(flatPrevSelectedFilters(getTab(get().tabs, 'purchased').data.filters)).toMatchObject([retailer]);
  const another = msgs.OPENED_AGAIN({tab: 'purchased', retailer: {id: 3, name: 'Капуста и Ко'}});
  expect(storesIn(send(another))).toBe('3');
  send(makeMsgForTab('purchased', tabMsgs.REMOVE_FILTER(3)));
  expect(storesIn(send(makeMsgForTab('purchased', tabMsgs.GET_ITEMS())))).toBeUndefined();
});

it.each([
  ['its tab in a store', undefined, ['2', '2', undefined]],
  ['a link to a list', 'liked', [undefined, undefined, undefined]],
])('opened by %s, shows the right offers in each list', (_, tab, expected) => {
  const retailer = {serverId: 2, name: 'Бодрый барсук', appearance: null};
  const {send, begun} = open(tab, true, [], {vertical: 'grocery', retailer});
  const storesIn = (effects: string) => /stores_ids=([\d,%C]+)/.exec(effects)?.[1];
  const others = ['purchased', 'wishlist'].map(name => send(msgs.SELECT_TAB(name)));
  expect(pagesIn(others.join(''))).toEqual(['1', '1']);
  expect([JSON.stringify(begun), ...others].map(storesIn)).toEqual(expected);
  // The lists of a guest who signs in there are filtered too.
  expect(storesIn(send(msgs.SELECT_TAB('liked'), msgs.AUTHORIZATION_STATE_CHANGED(true)))).toBe(expected[0]);
});

it('uses a separate reload timer for each list', () => {
  const {send} = open();
  const remove = (tab: 'liked' | 'purchased') => send(makeMsgForTab(tab, tabMsgs.REMOVE_FILTER(1)));
  expect(remove('liked')).toContain('"favourites/liked"');
  expect(remove('purchased')).not.toContain('"favourites/liked"');
});

it('shows the offers for the product that was opened last', () => {
  const {send, get} = open();
  const offers = (sku: string, vertical = 'grocery') => {
    const product = {
      ...makeProductDTO(),
      sku,
      vertical,
      requirements: [],
      isAdult: false,
      isPrescriptionDrug: false,
    };
    const retailer = {storeId: 5, name: 'Телега', deliveryWindow: '', appearance};
    return msgs.DATA_RECEIVED(
      makeAnswer<OffersResponse, string>({data: [{retailer, offer: {primary: true, product}}]}, sku),
    );
  };
  const openOffers = (sku: string) => {
    send(makeTabsMsg(makeLikedTabMsg(tabMsgs.OPEN_OTHER_STORES(sku))));
    return send(msgs.OTHERS_RETAILERS_MSG({subMsg: otherRetailersMsgs.FETCH_DATA()}));
  };
  openOffers('first');
  openOffers('second');
  send(offers('first'));
  expect(get().otherRetailers.type).toBe('Loading');
  send(offers('second'));
  expect(get().otherRetailers).toMatchObject({type: 'Ready', data: {productSku: 'second'}});
  const openShop = () => send(msgs.OTHERS_RETAILERS_MSG({subMsg: otherRetailersMsgs.OPEN_RETAILER(5)}));
  expect(openShop()).not.toContain('SELECT_RESTAURANT');
  openOffers('dish');
  send(offers('dish', 'restaurant'));
  expect(openShop()).toContain('"SELECT_RESTAURANT","data":{"restaurantId":"5"');

  vi.spyOn(CartService, 'getCurrentAddress').mockReturnValue(null);
  openOffers('third');
  expect(get().otherRetailers.type).toBe('Failure');
});

it('asks before a new product switches a pickup order to delivery, if all stores share one order', () => {
  const {liked, send} = open();
  send(loaded([1]));
  expect(liked(tabMsgs.ADD_ONE_TO_CART('1'))).toContain('changePacks');
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(false);
  vi.mocked(currentOrder.getCurrentOrderFromEnv).mockReturnValue({
    shippingMethodKind: 'pickup',
    shipments: [{storeId: 7}],
  } as never);
  const question = liked(tabMsgs.ADD_ONE_TO_CART('1'));
  expect(question).toContain('Добавить товар?');
  expect(send(msgs.deliveryConfirmed({add: publicFavoritesApi.refreshFavorites()}))).toContain('refreshMsg');
});
