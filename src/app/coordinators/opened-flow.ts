import {makeSharedDaasV2} from '@lmco/bundle-daas';
import {CartService} from '@lmco/cart-service';
import {Config} from '@lmco/core-config';
import {createFlow} from '@lmco/core-flow';
import {stateProvider} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {makeSpanSmsRetriever} from '@lmco/fmodule-authorization';
import {makeUnfinishedPayment, makeUnfinishedPaymentCheck} from '@lmco/fmodule-checkout';
import {newDeliveryDatesPublicApi} from '@lmco/fmodule-delivery-dates';
import {setErrorContentModuleDeps} from '@lmco/fmodule-error-content';
import {makeSharedGoals} from '@lmco/fmodule-goals';
import {makeNewbiesPersonalizationState} from '@lmco/fmodule-newbies-personalization';
import {makeOlvaIdStart, makeSharedSavingsOru} from '@lmco/fmodule-olva-id';
import {makeSpawnCombinedOrderRate} from '@lmco/fmodule-order-rate';
import {makePreviousOrder} from '@lmco/fmodule-orders-history';
import {makeSharedAccountAddress} from '@lmco/smodule-account-addresses';
import {setAdditionalOrderModuleDeps} from '@lmco/smodule-additional-order';
import {makeSharedAdsRoot} from '@lmco/smodule-ads-root';
import {makeSpawnAdultModule} from '@lmco/smodule-adult';
import {commonParamsUpdater, getAnalyticsServices, makeInitAnalyticsModule} from '@lmco/smodule-analytics';
import {createMarketLinksContainer} from '@lmco/smodule-app-update';
import {makeSpawnAdjustModule} from '@lmco/smodule-attribution';
import {makeSharedB2BCore} from '@lmco/smodule-b2b-core';
import {makeSharedBmplSnackbar} from '@lmco/smodule-bmpl-progress-snackbar';
import {setCartAuthCoordinatorDeps} from '@lmco/smodule-cart-auth-coordinator';
import {makeSharedCheckAddress} from '@lmco/smodule-check-address';
import {getChosenStoreObservable} from '@lmco/smodule-chosen-store';
import {CodePushModule, spawnCodePushModule} from '@lmco/smodule-code-push';
import {makeSpawnCrownsStatusModule} from '@lmco/smodule-crowns';
import {getOrderAnalyticParams, makeCurrentOrderStoreV2, syncCurrentOrder} from '@lmco/smodule-current-order';
import {makeSharedDaas} from '@lmco/smodule-daas-select-address';
import {makeSharedDCSStorage} from '@lmco/smodule-delivery-terms';
import {makeFavorites} from '@lmco/smodule-favorites';
import {makeSharedFavoritesAnnouncementDots} from '@lmco/smodule-favorites-announcement-dots';
import {makeSharedFeatureOnboarding} from '@lmco/smodule-feature-onboarding';
import {makeSharedGiftFromOrderAmount} from '@lmco/smodule-gift-from-order-amount';
import {setInAppReviewModuleDeps} from '@lmco/smodule-in-app-review';
import {makeSharedLiveActivities} from '@lmco/smodule-live-activities';
import {makeSharedLoyalties} from '@lmco/smodule-loyalties';
import {makeSharedNotifications} from '@lmco/smodule-notifications';
import {makeSharedOlvaLoyaltyInfo} from '@lmco/smodule-olva-loyalty-info';
import {makeSharedOPay} from '@lmco/smodule-olva-pay';
import {createOlvaPrimeInfoContainer, makeSpawnOlvaPrimeInfoModule} from '@lmco/smodule-olva-prime-info';
import {makeSharedOnboardingStories} from '@lmco/smodule-onboarding-stories';
import {makeSharedOrderPolling} from '@lmco/smodule-order-polling';
import {makeSpawnOrderWidgetsModule, selectIsOrderUnderWay} from '@lmco/smodule-order-widgets';
import {makePickupCitySelectModule} from '@lmco/smodule-pickup-city-select';
import {makeSpawnPickupPointStoresModule} from '@lmco/smodule-pickup-points';
import {makePickupStoreSelectModule} from '@lmco/smodule-pickup-store-select';
import {makeProductOperation} from '@lmco/smodule-product-operations';
import {makeSharedPromoCode} from '@lmco/smodule-promo-code';
import {makeSharedPromocodeTimeredBanner} from '@lmco/smodule-promocode-timered-banner';
import {
  makeSpawnSharedPermissionsTracker,
  makeSpawnSharedPushNotifications,
} from '@lmco/smodule-push-notifications';
import {makeSharedRaffle} from '@lmco/smodule-raffle-entry-point';
import {makeSpawnReferalProgramModule} from '@lmco/smodule-referral-program';
import {makeSpawnRestaurantPausedModule} from '@lmco/smodule-restaurant-paused';
import {makeSpawnRestaurantsAvailabilityModule} from '@lmco/smodule-restaurants-availability';
import {makeSpawnRetailerLoyaltiesModule} from '@lmco/smodule-retailer-loyalties';
import {makeSpotlight} from '@lmco/smodule-search-index';
import {makeSpawnSelectRestaurantModule} from '@lmco/smodule-select-restaurant';
import {watchLeftSessions} from '@lmco/smodule-session';
import {makeShareCartModule} from '@lmco/smodule-share-cart';
import {reloadShelves, selectShelvesFromEnv} from '@lmco/smodule-shelves';
import {makeSpawnStadiumsModule} from '@lmco/smodule-stadiums';
import {makeSharedStoreJobs} from '@lmco/smodule-stores-jobs';
import {makeSharedSurveysModule} from '@lmco/smodule-surveys';
import {makeSharedTaxons} from '@lmco/smodule-taxons';
import {makeSharedPopUps, setPopUpsDeps} from '@lmco/smodule-unasked-windows';
import {makeSharedUserDebt} from '@lmco/smodule-user-debt';
import {getUserContainer} from '@lmco/smodule-user-info';
import {makeSharedUserProfit} from '@lmco/smodule-user-profit';
import {makeSpawnWaitForOlvaPrimeModule} from '@lmco/smodule-wait-for-olva-prime';
import {dependencies} from '@lmco/utils-views';

/**
 * Modules that the first screen doesn't need. Their code is loaded and they start after the customer sees the
 * app. Earlier events for them are queued.
 */
const flow = createFlow(function* () {
  yield makeUnfinishedPaymentCheck();
  // Only for guests. For signed-in customers it runs since the app's start.
  yield makeSharedB2BCore();
  yield makeSharedDCSStorage(() => selectShelvesFromEnv(stateProvider)?.shelvesData?.shop ?? []);
  yield makeSpawnAdultModule();
  yield makeProductOperation();
  yield makeSharedBmplSnackbar();
  yield makeSpawnOrderWidgetsModule();
  yield makeSpawnCombinedOrderRate();
  yield makeSharedOrderPolling();
  yield makeSharedLiveActivities();
  yield makeSharedAccountAddress();
  yield makeSharedLoyalties();
  yield makeSpawnOlvaPrimeInfoModule();
  yield makeSharedOlvaLoyaltyInfo();
  yield makeSpawnWaitForOlvaPrimeModule();
  yield makeSpawnRetailerLoyaltiesModule();
  yield makeSharedUserProfit();
  yield makeSharedUserDebt();
  yield makeFavorites();
  yield makeSharedFavoritesAnnouncementDots();
  yield makeSharedTaxons();
  yield makeSharedCheckAddress();
  yield makeNewbiesPersonalizationState();
  yield makeSpanSmsRetriever();
  yield makeSharedSavingsOru();
  yield makeOlvaIdStart();
  yield makeInitAnalyticsModule();
  yield makeSpawnAdjustModule();
  yield makeSpotlight();
  yield makePickupCitySelectModule();
  yield makeSharedStoreJobs();
  yield makePickupStoreSelectModule();
  yield makeSpawnPickupPointStoresModule();
  yield makeShareCartModule();
  yield makeSharedOPay();
  yield makeSharedPromoCode();
  yield makeSharedPromocodeTimeredBanner();
  yield makeUnfinishedPayment();
  // The main screen offers to repeat the latest order.
  yield makePreviousOrder(reloadShelves);
  yield makeSpawnRestaurantPausedModule();
  yield makeSpawnRestaurantsAvailabilityModule();
  yield makeSpawnSelectRestaurantModule();
  yield makeSpawnStadiumsModule();
  yield makeSharedDaas();
  yield makeSharedDaasV2();
  yield makeSharedGoals();
  yield makeSharedFeatureOnboarding();
  yield makeSharedSurveysModule();
  yield makeSpawnReferalProgramModule();
  yield makeSpawnCrownsStatusModule();
  yield makeSharedRaffle();
  yield makeSharedGiftFromOrderAmount();
  yield makeSharedNotifications();
  yield makeSpawnSharedPermissionsTracker();
  yield makeSharedAdsRoot();
});

/** A separate flow, because the onboarding stories are shown at the start or not at all. */
const slidesFlow = createFlow(function* () {
  yield makeSharedPopUps();
  yield makeSharedOnboardingStories();
});

/**
 * A separate flow, because nothing else may wait for push notifications or fail with them on a phone without
 * push services.
 */
const pushFlow = createFlow(function* () {
  yield makeSpawnSharedPushNotifications();
});

export const runOpenedFlow = async (): Promise<void> => {
  setCartAuthCoordinatorDeps({syncCurrentOrder, preloadCheckoutData: newDeliveryDatesPublicApi.preloadSlots});
  setAdditionalOrderModuleDeps({
    analyticsContextSetIsMerge: isMerge => getAnalyticsServices().analyticsContext.setIsMerge(isMerge),
  });
  setErrorContentModuleDeps({marketLinks: createMarketLinksContainer()});
  setInAppReviewModuleDeps({
    getInAppReviewStubState: () =>
      dependencies.get('debugPanelModule')?.Services.DebugPanelService.getInAppReviewStubState() ?? false,
  });
  setPopUpsDeps({getIsOrderUnderWay: selectIsOrderUnderWay});
  watchLeftSessions();
  slidesFlow.run().catch(noop);
  await flow.run();
  if (CartService.isEnabled) CartService.keepScreenDetailsUpdated();
  const {analyticsClient, analyticsContext} = getAnalyticsServices();
  createOlvaPrimeInfoContainer({analyticsContextService: analyticsContext});
  const {User} = getUserContainer();
  User.userInfoObservable().subscribe(user => analyticsClient.setUserId(user?.id ?? null));
  commonParamsUpdater({
    analyticsClient,
    User,
    apiUrl: Config.API_BASE,
    getSelectedStoreObservable: () => getChosenStoreObservable(),
    ...(CartService.isEnabled
      ? {cartService: CartService}
      : {currentOrderStore: await makeCurrentOrderStoreV2()}),
  });
  analyticsClient.setCommonParams(
    CartService.isEnabled ? CartService.getAnalyticCommonParams() : getOrderAnalyticParams(),
  );
  pushFlow.run().catch(noop);
  if (CodePushModule) spawnCodePushModule().catch(noop);
};
