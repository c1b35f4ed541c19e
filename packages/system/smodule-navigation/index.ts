export {navigateTo} from './src/actions';
export {isScreenAddress} from './src/addresses';
export {
  handleGoBack,
  makeCloseAllScreensEffect,
  makeCloseScreenEffect,
  makeGoBackEffect,
  makeNavigateEffect,
  makeOpenAbovePagesEffect,
  makePopEffect,
  makeReplaceEffect,
  makeResetEffect,
} from './src/effects';
export {findRoute, hasMainPages, isRootStoresRootExists, isRootTabsExist} from './src/find-route';
export {pagesOfLink, regLinkPage, watchLinkAddresses} from './src/link-addresses';
export {
  modalScreenOptions,
  sheetScreenOptions,
  transparentScreenOptions,
  whiteScreenOptions,
} from './src/options';
export {listScreens, loadScreenByName, makeRequestTo, preloadScreens, registerScreens} from './src/registry';
export {runWhenRouteCloses} from './src/route-life';
export {
  createCartStackRoute,
  createCheckoutStackRoute,
  createExitCompanyScreenRoute,
  createHomeStackRoute,
  createProfileStackRoute,
  createTabsRoute,
  getResetNavigationState,
  keepCheckoutBelow,
} from './src/routes/kept-routes';
export {
  createCartPageRootTabsRoute,
  createHomePageWithRootTabs,
  createMainPageRootTabNewFiltersRoutes,
  createMainPageRootTabRoutes,
  createMainPageRootTabRoutesWithHomeScreen,
  createNotificationHistoryPageRootTabsRoute,
  createPharmaciesPageRoutes,
  createProductCentricJobRoutes,
  createProfilePageWithRootTabs,
  createPromoMultiSearchPageRootTabsRoute,
  createShipmentNavigationRoute,
  createYoursPromocodesPageRootTabsRoute,
} from './src/routes/main-page';
export type {ScreenNavigation} from './src/screen-navigation';
export * from './src/screen-table';
export {
  ERROR_SCREEN_NAME,
  EScreens,
  exitCompanyScreenName,
  getScreenName,
  homeTabsName,
  INITIAL_SCREEN,
  restaurantHomeScreenName,
  storeScreenName,
} from './src/screens';
export type {NavigationService} from './src/service';
export {
  closeScreen,
  createNavigationService,
  makeNavigationService,
  navigationService,
  service,
} from './src/service';
export type {
  NavigationAction,
  NavigationRequest,
  NavigationRootState,
  NavigationRoute,
  NavigationState,
  ResetRequest,
  RouteParams,
  ScreenAddress,
  ScreenComponent,
  ScreenOf,
  ScreenOptions,
  ScreenParams,
} from './src/types';
export {confirmLeaving} from './src/unsaved';
