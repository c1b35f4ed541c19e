import {makeSharedCartService} from '@lmco/cart-service';
import {makeWaitActiveState} from '@lmco/core-device';
import {createFlowHook, RememberFlow} from '@lmco/core-flow';
import {getSupervisor, provideEnv} from '@lmco/core-runtime';
import {retryUntilSuccess} from '@lmco/core-utils';
import {makeSharedEventTracking} from '@lmco/fmodule-debug-panel';
import {spawnAnalyticsModule} from '@lmco/smodule-analytics';
import {makeSharedAppConfig, overrideAppConfig, spawnAppConfigModule} from '@lmco/smodule-app-config';
import {makeSharedAppUpdate} from '@lmco/smodule-app-update';
import {makeSetupAuthPreconditions, makeSharedAuth, makeSharedUserId} from '@lmco/smodule-auth';
import {makeSharedB2BCore} from '@lmco/smodule-b2b-core';
import {makeSpawnCachePreloader} from '@lmco/smodule-cache-preloader';
import {makeSharedChosenStore} from '@lmco/smodule-chosen-store';
import {makeSharedCurrentOrder} from '@lmco/smodule-current-order';
import {
  FeatureFlags,
  instanceModuleId as featureFlagsId,
  makeSharedFeatureFlags,
  publicFeatureFlagsApi,
} from '@lmco/smodule-feature-flags';
import {IGNORED_HTTP_ERRORS_URLS, makeSharedHttp, overrideHttpHeader} from '@lmco/smodule-http';
import {makeSharedNetInfo} from '@lmco/smodule-net-info';
import {makeSpawnOptionsRepository} from '@lmco/smodule-options-repository';
import {makeSpawnOrderWidgetsModule} from '@lmco/smodule-order-widgets';
import {makeXamarinMigration} from '@lmco/smodule-session';
import {makeShelvesModule} from '@lmco/smodule-shelves';
import {spawnSplashModule} from '@lmco/smodule-splash';
import {spawnStartupModule} from '@lmco/smodule-startup';
import {makeSpawnStoreScreenBootstrap} from '@lmco/smodule-store-screen-bootstrap';
import {makeSharedStores} from '@lmco/smodule-stores';
import {makeSharedUserInfo} from '@lmco/smodule-user-info';
import {makeSharedZivavoVavInfo} from '@lmco/smodule-zivavo-vav-info';
import {spawnAppCoordinator} from './app-coordinator';
import {makeSignOutWatch} from './sign-out';

/**
 * Whom the feature flags are loaded for. Getters, because the anonymous id may only be known after the first
 * attempt to load them.
 */
const flagsFor = {
  get userId() {
    return provideEnv('startup-flow', undefined).userId;
  },
  get anonymousId() {
    return provideEnv('startup-flow', undefined).anonymousId ?? '';
  },
};

const areAdsShown = () =>
  publicFeatureFlagsApi.getFeatureState(FeatureFlags.SHOW_ADS_IN_REQUESTS).first.enabled;

/**
 * Whether the emergency web view replaces the app. Never in a browser, where the customer uses the website
 * already.
 */
const isWebsiteShown = () =>
  process.env.EXPO_OS !== 'web' &&
  getSupervisor().getModule(featureFlagsId) !== undefined &&
  publicFeatureFlagsApi.getIsFeatureFlagEnabled(FeatureFlags.EMERGENCY_WEBVIEW).first;

/**
 * Steps that must run before the first real screen. The session is restored first, so that every request is
 * sent for the signed-in customer. The configuration and the anonymous id load in parallel. Only the feature
 * flags wait for the id.
 */
function* startShared() {
  // The system may start the app in the background, while the keychain with the session is still locked.
  yield makeWaitActiveState();
  yield makeSetupAuthPreconditions();
  yield makeSharedAuth();
  yield makeXamarinMigration();
  yield makeSharedHttp({ignoredErrorRequests: IGNORED_HTTP_ERRORS_URLS});
  yield makeSharedNetInfo();
  yield makeSpawnCachePreloader();
  spawnAppConfigModule();
  yield makeSharedUserId();
  yield makeSpawnOptionsRepository();
  yield makeSharedFeatureFlags(flagsFor);
  yield makeSharedEventTracking();
  yield makeSharedAppConfig();
  yield overrideAppConfig();
  yield overrideHttpHeader(areAdsShown);
  yield makeSharedZivavoVavInfo();
  yield makeSharedAppUpdate();
  yield makeSharedUserInfo();
  yield makeSharedCartService();
  yield makeSharedCurrentOrder();
  // Starts as soon as the address is known, because the customer waits only for the shelves.
  yield makeShelvesModule();
  // Starts before the main screen is shown: customers look for their current order first, and a widget that
  // appears later would push the shelves down.
  if (provideEnv('startup-flow', undefined).isAuthorized) yield makeSpawnOrderWidgetsModule();
  // The payer must be known before the first order, and the tab bar shows the name of the chosen company.
  if (provideEnv('startup-flow', undefined).isAuthorized) yield makeSharedB2BCore();
  yield makeSharedStores();
  yield makeSharedChosenStore();
  yield makeSpawnStoreScreenBootstrap();
  void retryUntilSuccess(() => import('./chosen-store')).then(({setUpChosenStore}) => setUpChosenStore());
  yield makeSignOutWatch();
}

/** After a failure, the next run continues with the failed step. */
const startupFlow = new RememberFlow<void>(startShared, createFlowHook());

export const isStartupFinished = (): boolean => startupFlow.status.type === 'completed';

let running: Promise<void> | undefined;

export const runStartupFlow = (): Promise<void> => {
  spawnAnalyticsModule();
  spawnSplashModule();
  spawnStartupModule({
    areServicesUp: isStartupFinished,
    areServicesStarting: () => running !== undefined,
    isWebsiteShown,
  });
  spawnAppCoordinator();
  running ??= startupFlow
    .run()
    .then(() => {})
    .finally(() => {
      running = undefined;
    });
  return running;
};
