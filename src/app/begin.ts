import './first-features';
import {FinalConfig} from '@lmco/core-config';
import {getDefaultScheme} from '@lmco/core-device';
import {loadLateFeatures, provideEnv, waitForLateFeatures} from '@lmco/core-runtime';
import {waitForTools} from '@lmco/fmodule-debug-panel';
import {bankReturnHandled} from '@lmco/smodule-bank-page';
import {initGlobalHeaders} from '@lmco/smodule-http';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {preloadScreens, storeScreenName} from '@lmco/smodule-navigation';
import {getInitialDeeplink, initRootModule} from '@lmco/smodule-root';
import {startStartupCoordinator} from './coordinators/coordinators';

const startApp = async (): Promise<void> => {
  await waitForTools();
  // If a payment ended in this tab and the app is waiting in another tab, this tab doesn't start the app.
  await bankReturnHandled;
  initGlobalHeaders(FinalConfig.get());
  // Loads the code of the first screen in parallel.
  preloadScreens([storeScreenName]);
  // Before everything else, because a link that opened the app decides which screen is shown first. Any
  // feature may handle that link.
  await waitForLateFeatures();
  await initRootModule({deeplinkSchemeName: getDefaultScheme()});
  // On phones, the link is known only now.
  if (getInitialDeeplink(provideEnv('begin', undefined))) await loadLateFeatures();
  // Not awaited, because the first screen waits for the shared modules itself. If they fail, it opens the
  // error screen, where the customer can retry.
  startStartupCoordinator().catch(error => {
    // An error with a `cause` comes from a failed request, which has been reported already.
    if (error instanceof Error && error.cause === undefined) ErrorMonitor.captureException(error);
  });
};

/** Resolves when the modules that the first screen needs are running. */
export const appStarted = startApp();
