import {loadLateFeatures, preloadCode, waitUntil} from '@lmco/core-runtime';
import {prepareSheets} from '@lmco/core-theme';
import {delay, retryUntilSuccess} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {preloadScreens} from '@lmco/smodule-navigation';
import {waitForShelves} from '@lmco/smodule-shelves';
import {getStartupModule} from '@lmco/smodule-startup';

/** Time for rendering the other shelves after the first ones. */
const SHELVES_RENDERING_MS = 300;

/** Maximum wait for the shelves, in case the network is slow or the customer has no address yet. */
const MAX_SHELVES_WAIT_MS = 3000;

const loadRemainingFeatures = async (): Promise<void> => {
  const startup = getStartupModule();
  if (startup) await waitUntil(startup, ({type, data}) => type === 'Idle' && data.isSplashHidden === true);
  // Show the shelves before the code of other screens is loaded.
  await Promise.race([waitForShelves(), delay(MAX_SHELVES_WAIT_MS)]);
  await delay(SHELVES_RENDERING_MS);
  await loadLateFeatures();
  // The code of the modules is loaded first, because there are many screens.
  const services = retryUntilSuccess(() => import('./opened-flow'));
  preloadScreens();
  void preloadCode();
  prepareSheets();
  await (await services).runOpenedFlow();
};

let hasStarted = false;

/** Starts, once, everything that the app's start didn't wait for. */
export const startRemainingFeatures = (): void => {
  if (hasStarted) return;
  hasStarted = true;
  loadRemainingFeatures().catch(error => {
    hasStarted = false;
    ErrorMonitor.captureException(error);
  });
};
