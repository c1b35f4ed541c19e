import {defineModule, getSupervisor, next, regModuleDefinition} from '@lmco/core-runtime';
import type {NavigationRoute, NavigationState, RouteParams} from '@lmco/smodule-navigation';
import {registerScreens} from '@lmco/smodule-navigation';
import {moduleId as snackbarId, uniqId as snackbarUniqId} from '@lmco/smodule-snackbar';
import {beforeEach, describe, expect, it} from 'vitest';
import {EDeepLinkNavigatorType as To} from '../types';
import {createDeepLinkNavigationDispatcher} from './dispatcher';
import {createDeepLinkNavigatorMap} from './map';
import type {AgeCheck} from './steps';
import {showNotificationStoreChanged} from './steps';

registerScreens('HomeStack', {name: 'MapScreen'});
registerScreens('CartStack', {name: 'CartScreen'});
registerScreens('RootStack', [{name: 'MultiRetailSearch'}, {name: 'PromoMultiRetailSearch'}]);

let log: string[];
let root: NavigationState;
let confirmsAge: boolean;
let isChosen: boolean;
let checks: AgeCheck['entityToCheck'][];

const tabs: NavigationRoute = {name: 'HomeTabs', key: 'tabs'};
beforeEach(() => {
  log = [];
  checks = [];
  confirmsAge = true;
  isChosen = true;
  root = {
    routes: [{name: 'StoreScreen', key: 'store'}, tabs],
    routeNames: ['StoreScreen', 'HomeTabs', 'CATALOG_STACK', 'PRODUCT_STACK', 'OrderScreen'],
  };
});

/** Writes a route as "Stack(Screen)", whether the screen is in the route's state or in its parameters. */
const outline = ({name, state, params}: NavigationRoute): string => {
  const {screen, params: inner} = (params ?? {}) as RouteParams;
  const inside = state?.routes ?? (screen ? [{name: screen, params: inner} as NavigationRoute] : []);
  return inside.length > 0 ? `${name}(${inside.map(outline).join(' ')})` : name;
};

const {dispatch} = createDeepLinkNavigationDispatcher(
  createDeepLinkNavigatorMap({
    navigation: {
      getRootState: () => root,
      reset: ({routes}) => log.push(`= ${routes.map(outline).join(' ')}`),
      navigate: (...[target, params]) =>
        log.push(
          `> ${outline((typeof target === 'string' ? {name: target, params} : target) as NavigationRoute)}`,
        ),
    },
    selectStore: async (_store, {fromDeeplink}) => {
      log.push(fromDeeplink);
      return isChosen;
    },
    retailerInformation: {getCurrentRetailerId: async () => 7, getRetailerName: async () => 'Лента'},
    translate: key => key,
    ageGate: {
      isAgeConfirmed: () => false,
      checkOrOpenAdultDialogZerp2: ({entityToCheck}, onConfirmed) => {
        checks.push(entityToCheck);
        if (confirmsAge) onConfirmed();
      },
    },
  }),
  () => log.push('> main page'),
);

it('keeps the other notifications below a target that was opened from one of them', async () => {
  root = {...root, routes: [...root.routes, {name: 'NOTIFICATION_CENTER_SCREEN', key: 'news'}]};
  await dispatch(To.YOURS_PROMOCODES, {isAuth: true, fromBenefitsShelf: false, isFromGame: false});
  expect(log).toEqual([
    expect.stringMatching(/^= StoreScreen NOTIFICATION_CENTER_SCREEN .*YourPromoCodesScreenNew/),
  ]);
});

it('opens a page above the checkout, with nothing in between, so that "back" returns to the order', async () => {
  const order: NavigationRoute[] = [tabs, {name: 'CartStack'}, {name: 'CheckoutStack', key: 'order'}];
  const promoCodes = () =>
    dispatch(To.YOURS_PROMOCODES, {isAuth: true, fromBenefitsShelf: false, isFromGame: false});
  root = {...root, routes: order};
  await promoCodes();
  await dispatch(To.OLVA_PRIME, undefined);
  const shipAddress = {lat: 5, lon: 6};
  const list = {isAddressExist: true, deliveryFilter: 'all', storeFilter: 'pharmacy', shipAddress};
  await dispatch(To.RETAILER_SELECTION, list);
  // The customer has opened the link before, and now finds it in the list of notifications.
  root = {...root, routes: [...order, {name: 'ProfileStack'}, {name: 'NOTIFICATION_CENTER_SCREEN'}]};
  await promoCodes();
  const below = '= HomeTabs CartStack CheckoutStack';
  expect(log).toEqual([
    `${below} ProfileStack(YourPromoCodesScreenNew)`,
    `${below} OLVA_PRIME_MODAL`,
    `${below} PHARMACIES_SCREEN`,
    `${below} NOTIFICATION_CENTER_SCREEN ProfileStack(YourPromoCodesScreenNew)`,
  ]);
});

it('moves a page above the checkout if it is open below, and returns from the checkout only to the cart', async () => {
  root = {
    routeNames: ['ProfileStack', 'CartStack', 'CheckoutStack', 'OrderScreen'],
    routes: [
      {name: 'ProfileStack', key: 'profile'},
      {name: 'OrderScreen', key: 'H2'},
      {name: 'CartStack', key: 'cart'},
      {name: 'CheckoutStack', key: 'order'},
    ],
  };
  await dispatch(To.PROFILE, {isUserAuthorized: true});
  await dispatch(To.ORDER, {orderId: 'R1', shipmentNumber: 'H2'});
  await dispatch(To.ORDER, {orderId: 'R1', shipmentNumber: 'H3'});
  await dispatch(To.CART, {isUserAuthorized: true});
  expect(log).toEqual([
    '= OrderScreen CartStack CheckoutStack ProfileStack(ProfileScreen)',
    '= ProfileStack CartStack CheckoutStack OrderScreen',
    '> OrderScreen',
    '> CartScreen',
  ]);
});

describe('links into a store', () => {
  const shop = {store: {id: 3}, retailerId: '7'};
  const product = {...shop, product: {id: '9'}};
  const category = {...shop, categoryId: '12', taxon: {requirements: []}};

  it('open nothing if the store can’t be selected, because another store would open', async () => {
    isChosen = false;
    await dispatch(To.STORE, shop);
    await dispatch(To.TAXON, {...category, isLeaf: true});
    await dispatch(To.PRODUCT, product);
    expect(log.filter(entry => /^[>=]/.test(entry))).toEqual([]);
  });

  it('open the store, its catalogue and its products above the existing tabs, or above new ones', async () => {
    await dispatch(To.STORE, shop);
    await dispatch(To.TAXON, {...category, isLeaf: true});
    await dispatch(To.PRODUCT, product);
    await dispatch(To.STORE, {...shop, shouldResetRoot: true});
    await dispatch(To.TAXON, {...category, shouldResetRoot: true});
    await dispatch(To.PRODUCT, {...product, shouldResetRoot: true});
    expect(log.filter(entry => /^[>=]/.test(entry))).toEqual([
      '> HomeTabs(HomeStack(HomeScreen))',
      '> CATALOG_STACK(ProductsScreen)',
      '> PRODUCT_STACK(ProductScreen)',
      '= StoreScreen HomeTabs(HomeStack(HomeScreen))',
      '= StoreScreen HomeTabs(HomeStack(HomeScreen) CATALOG_STACK(CatalogScreen TaxonScreen))',
      '= StoreScreen HomeTabs(HomeStack(HomeScreen)) PRODUCT_STACK(ProductScreen)',
    ]);
  });

  it.each([
    ['a category', () => dispatch(To.TAXON, category), ['STORE', 'CATEGORY']],
    ['an unknown category', () => dispatch(To.TAXON, {...category, taxon: undefined}), ['STORE']],
    ['a product', () => dispatch(To.PRODUCT, product), ['STORE', 'PRODUCT']],
    ['an unknown product', () => dispatch(To.PRODUCT, {...product, product: undefined}), ['STORE']],
  ])('asks for the age before %s', async (_case, open, expected) => {
    await open();
    expect(checks).toEqual(expected);
    log = [];
    confirmsAge = false;
    void open();
    await new Promise(resolve => setTimeout(resolve));
    expect(log).toEqual([]);
  });
});

it('tells the customer when a link leads to another retailer', async () => {
  const shown: string[] = [];
  regModuleDefinition(
    defineModule<null, {data: {text: string}}>({
      id: snackbarId,
      uniqId: snackbarUniqId,
      init: () => next(null),
      update: ({data}) => {
        shown.push(data.text);
        return next(null);
      },
    }),
  );
  getSupervisor().spawn(snackbarId);
  const notifyStoreChanged = (retailerId: string, name?: string) =>
    showNotificationStoreChanged(
      {getCurrentRetailerId: async () => 7, getRetailerName: async () => name},
      (key, {retailer}) => `${key} ${retailer}`,
      retailerId,
    );
  await notifyStoreChanged('7', 'Лента');
  await notifyStoreChanged('8', 'Магнолия');
  await notifyStoreChanged('no number');
  expect(shown).toEqual(['deepLinks.retailerChanged Магнолия', 'deepLinks.retailerChanged ']);
});

describe('links to an order', () => {
  const order = {orderId: 'R1', shipmentNumber: 'H2'};

  it('open it above the current screen, or above the main screen if the bank has placed it', async () => {
    await dispatch(To.ORDER, order);
    await dispatch(To.ORDER, {...order, didAutocompleteOrder: true});
    expect(log).toEqual(['> OrderScreen', '= StoreScreen HomeTabs(HomeStack(HomeScreen)) OrderScreen']);
  });

  it('return from the bank’s page to the checkout, or to the dialog that waits for a push', async () => {
    const checkout: NavigationRoute = {
      name: 'CheckoutStack',
      state: {routes: [{name: 'CheckoutScreen'}, {name: 'BNPL_WEB_VIEW'}]},
    };
    root = {routes: [tabs, {...checkout, key: 'old'}, checkout]};
    await dispatch(To.DOLYAME_PUSH_MODAL, undefined);
    await dispatch(To.CHECKOUT, {isNavigateFromBnplWebView: true});
    expect(log).toEqual([
      '= HomeTabs CheckoutStack(CheckoutScreen MODAL_BNPL_WAIT_FOR_PUSH)',
      '= HomeTabs CheckoutStack(CheckoutScreen BNPL_WEB_VIEW) CheckoutStack(CheckoutScreen)',
    ]);
  });
});

it('opens the main screen if a target or its screen doesn’t exist yet', async () => {
  await dispatch(To.MAP, undefined);
  await dispatch(To.REFERRAL, {isUserAuthorized: true});
  await dispatch(To.NOTIFICATION_HISTORY, {selectedCategoryKey: undefined});
  expect(log).toEqual(['> MapScreen', '> StoreScreen', '> main page']);
});

describe('searches across stores', () => {
  const shipAddress = {lat: 5, lon: 6} as never;

  it('need an address', async () => {
    await dispatch(To.MULTI_SEARCH, {search: 'сыр', shipAddress, storeId: 2});
    await dispatch(To.MULTI_SEARCH, {search: 'сыр', shipAddress: undefined, storeId: 2});
    expect(log).toEqual(['> MultiRetailSearch']);
  });

  it('open a promotion above the main screen, whatever was open before', async () => {
    const promo = {slug: 'tea', sourceScreen: undefined, storeId: 2};
    await dispatch(To.PROMO_MULTI_SEARCH, {...promo, shipAddress});
    root = {routes: [tabs], routeNames: root.routeNames!};
    await dispatch(To.PROMO_MULTI_SEARCH, {...promo, shipAddress});
    await dispatch(To.PROMO_MULTI_SEARCH, {...promo, shipAddress: undefined});
    expect(log).toEqual([
      '> PromoMultiRetailSearch',
      '= StoreScreen PromoMultiRetailSearch',
      '> StoreScreen',
    ]);
  });
});
