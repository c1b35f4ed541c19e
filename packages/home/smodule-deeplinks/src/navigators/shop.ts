import {toNumberOrZero} from '@lmco/core-utils';
import {ECategoryViewedSource, ProductActionSource} from '@lmco/smodule-analytics';
import type {NavigationRoute} from '@lmco/smodule-navigation';
import {
  createMainPageRootTabRoutesWithHomeScreen,
  EScreens,
  homeTabsName,
  isRootTabsExist,
} from '@lmco/smodule-navigation';
import type {StoreRecord, TargetParams} from '../targets';
import type {EDeepLinkNavigatorType as To} from '../types';
import type {LinkNavigation} from './container';
import type {Navigator} from './dispatcher';
import type {AgeGate, RetailerInformation, TranslateLinkText} from './steps';
import {showNotificationStoreChanged, waitForAgeCheck} from './steps';

/** What links into a store need from other features. */
export type ShopServices = {
  readonly navigation: LinkNavigation;
  /** Selects the store. If that fails, the customer has already seen the error and stays where they are. */
  readonly selectStore: (
    store: StoreRecord,
    from: {readonly fromDeeplink: 'retailer' | 'category' | 'product'; readonly source: string},
  ) => Promise<boolean>;
  readonly retailerInformation: RetailerInformation;
  readonly translate: TranslateLinkText;
  readonly ageGate: AgeGate;
};

const DEEPLINK = 'deeplink';

const resetToLastRoute = (navigation: LinkNavigation, routes: readonly NavigationRoute[]): void =>
  navigation.reset({routes, index: routes.length - 1});

export const storeDeepLinkNavigator =
  (services: ShopServices): Navigator<typeof To.STORE> =>
  async ({store, retailerId, shouldResetRoot, isNavigationFromCategoryStore, source}) => {
    const {navigation, retailerInformation, translate, ageGate} = services;
    await waitForAgeCheck(ageGate, {storeId: toNumberOrZero(store.id), entityToCheck: 'STORE'});
    if (!isNavigationFromCategoryStore) {
      await showNotificationStoreChanged(retailerInformation, translate, retailerId);
    }
    if (!(await services.selectStore(store, {fromDeeplink: 'retailer', source: source || DEEPLINK}))) return;
    const params = {source};
    if (shouldResetRoot) {
      const routes = createMainPageRootTabRoutesWithHomeScreen({
        navigationState: navigation.getRootState(),
        homeStackSettings: {index: 0, params},
        storeScreenSource: source,
      });
      resetToLastRoute(navigation, routes);
      return;
    }
    const home = {screen: EScreens.HOME_SCREEN, params};
    navigation.navigate(homeTabsName, {screen: EScreens.HOME_STACK, params: home});
  };

const makeCategoryScreen = (params: TargetParams[typeof To.TAXON]) => {
  const {isLeaf, categoryId, store, filterType, filterIds, analyticParams} = params;
  const name = isLeaf ? EScreens.PRODUCTS_SCREEN : EScreens.TAXON_SCREEN;
  return {
    name,
    params: {
      taxonId: Number.parseInt(categoryId, 10),
      initialRouteName: name,
      storeId: toNumberOrZero(store.id),
      filterType,
      filterIds,
      analyticsParams: analyticParams ?? (isLeaf ? {source: ECategoryViewedSource.Catalogue} : undefined),
      catalogAnalyticsParams: analyticParams,
    },
  };
};

/** Adds the catalogue tab with this screen open, above the first screen of the catalogue. */
const addCatalogTab = (route: NavigationRoute, screen: NavigationRoute): NavigationRoute => {
  const catalog = {
    name: EScreens.CATALOG_STACK,
    state: {routes: [{name: EScreens.CATALOG_SCREEN}, screen]},
  };
  return {...route, state: {...route.state, routes: [...(route.state?.routes ?? []), catalog]}};
};

export const taxonDeepLinkNavigator =
  (services: ShopServices): Navigator<typeof To.TAXON> =>
  async params => {
    const {navigation, retailerInformation, translate, ageGate} = services;
    const {store, retailerId, taxon, shouldResetRoot, isNavigationFromCategoryStore} = params;
    const storeId = toNumberOrZero(store.id);
    await waitForAgeCheck(ageGate, {storeId, entityToCheck: 'STORE'});
    if (taxon) {
      const {requirements} = taxon;
      await waitForAgeCheck(ageGate, {storeId, entityToCheck: 'CATEGORY', requirements});
    }
    if (!isNavigationFromCategoryStore) {
      await showNotificationStoreChanged(retailerInformation, translate, retailerId);
    }
    if (!(await services.selectStore(store, {fromDeeplink: 'category', source: DEEPLINK}))) return;
    const screen = makeCategoryScreen(params);
    if (isRootTabsExist(navigation) && !shouldResetRoot) {
      const target = {screen: screen.name, initial: false, params: screen.params};
      navigation.navigate(EScreens.CATALOG_STACK, target);
      return;
    }
    const routes = createMainPageRootTabRoutesWithHomeScreen({
      index: 1,
      navigationState: navigation.getRootState(),
    });
    resetToLastRoute(
      navigation,
      routes.map(route => (route.name === homeTabsName ? addCatalogTab(route, screen) : route)),
    );
  };

export const productDeepLinkNavigator = (services: ShopServices): Navigator<typeof To.PRODUCT> => {
  const openStore = storeDeepLinkNavigator(services);
  return async ({store, retailerId, product, isFeedback, promoId, shouldResetRoot}) => {
    // If the product is unknown, at least its store can be shown.
    if (!product) return openStore({store, retailerId, shouldResetRoot});
    const {navigation, retailerInformation, translate, ageGate} = services;
    const storeId = toNumberOrZero(store.id);
    await waitForAgeCheck(ageGate, {storeId, entityToCheck: 'STORE'});
    await waitForAgeCheck(ageGate, {
      storeId,
      productId: String(product.id),
      productSku: product.sku,
      entityToCheck: 'PRODUCT',
      requirements: product.requirements,
    });
    await showNotificationStoreChanged(retailerInformation, translate, retailerId);
    if (!(await services.selectStore(store, {fromDeeplink: 'product', source: DEEPLINK}))) return;
    const target = {
      screen: EScreens.PRODUCT_SCREEN,
      params: {
        productId: toNumberOrZero(product.id),
        isFeedback,
        analyticsParams: {source: ProductActionSource.deeplink, sourceIdentifier: {empty: ''}, promoId},
      },
    };
    if (!shouldResetRoot) {
      navigation.navigate(EScreens.PRODUCT_STACK, target);
      return;
    }
    const routes = createMainPageRootTabRoutesWithHomeScreen({navigationState: navigation.getRootState()});
    resetToLastRoute(navigation, [...routes, {name: EScreens.PRODUCT_STACK, params: target}]);
  };
};
