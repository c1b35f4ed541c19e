import {Config} from '@lmco/core-config';
import {createFlow} from '@lmco/core-flow';
import {waitUntil} from '@lmco/core-runtime';
import {BehaviorSubject} from '@lmco/core-utils';
import {commonParamsUpdater, getAnalyticsServices, makeInitAnalyticsModule} from '@lmco/smodule-analytics';
import {makeSpawnAdjustModule} from '@lmco/smodule-attribution';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {getRootModule} from '@lmco/smodule-root';
import {makeSpotlight} from '@lmco/smodule-search-index';
import {getUserContainer} from '@lmco/smodule-user-info';

const flow = createFlow(function* () {
  yield makeInitAnalyticsModule();
  yield makeSpawnAdjustModule();
  yield makeSpotlight();
});

const start = async (): Promise<void> => {
  const root = getRootModule();
  if (root) await waitUntil(root, ({deepLinkState}) => deepLinkState.data.isAppReady);
  await flow.run();
  const {analyticsClient} = getAnalyticsServices();
  const {User} = getUserContainer();
  User.userInfoObservable().subscribe(user => analyticsClient.setUserId(user?.id ?? null));
  commonParamsUpdater({
    analyticsClient,
    User,
    apiUrl: Config.API_BASE,
    // Awaits its feature: the choice of a store. Until then events name none.
    getSelectedStoreObservable: () => new BehaviorSubject(null),
    // Awaits its feature: the cart engine. Until then no order changes.
    currentOrderStore: {state: {subscribe: () => () => {}}},
  });
};

let isStarted = false;

/**
 * What the team learns of the app's use costs its start nothing: it begins when the customer sees the app. Events of
 * the time before wait.
 */
export const startAnalytics = (): void => {
  if (isStarted) return;
  isStarted = true;
  start().catch(error => {
    isStarted = false;
    ErrorMonitor.captureException(error);
  });
};
