import './first-features';
import {FinalConfig} from '@lmco/core-config';
import {getDefaultScheme} from '@lmco/core-device';
import {awaitFeatures, bringFeatures, provideEnv} from '@lmco/core-runtime';
import {whenToolsAreHere} from '@lmco/fmodule-debug-panel';
import {comingBack} from '@lmco/smodule-bank-page';
import {initGlobalHeaders} from '@lmco/smodule-http';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {preloadScreens, storeScreenName} from '@lmco/smodule-navigation';
import {getInitialDeeplink, initRootModule} from '@lmco/smodule-root';
import {startStartupCoordinator} from './coordinators/coordinators';

const begin = async (): Promise<void> => {
  await whenToolsAreHere();
  // A tab in which a payment has ended has nothing to begin if the app waits in another one.
  await comingBack;
  initGlobalHeaders(FinalConfig.get());
  // The code of the first page travels at the same time.
  preloadScreens([storeScreenName]);
  // Before everything else: a link that opened the app decides where it begins. Any feature may know it.
  await awaitFeatures();
  await initRootModule({deeplinkSchemeName: getDefaultScheme()});
  // Phones tell only now whether there is one.
  if (getInitialDeeplink(provideEnv('begin', undefined))) await bringFeatures();
  // The first screen waits for the shared services. After a failure it leads to the error screen, from which the
  // customer can start again.
  startStartupCoordinator().catch(error => {
    // An error with a `cause` comes from a failed request, which has been reported already.
    if (error instanceof Error && error.cause === undefined) ErrorMonitor.captureException(error);
  });
};

/** Ends when there is something for the first screen to talk to. */
export const beginning = begin();
