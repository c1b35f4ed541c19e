import {bringFeatures, preloadCode, waitUntil} from '@lmco/core-runtime';
import {prepareSheets} from '@lmco/core-theme';
import {delay, keepTrying} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {preloadScreens} from '@lmco/smodule-navigation';
import {whenShelvesKnown} from '@lmco/smodule-shelves';
import {getStartupModule} from '@lmco/smodule-startup';

/** In which the other shelves are drawn after the first ones. */
const SHELVES_DRAWING_MS = 300;

/** On a bad network, and for whoever still has no address, everything else doesn't wait for the shelves any longer. */
const SHELVES_PATIENCE_MS = 3000;

const goOn = async (): Promise<void> => {
  const startup = getStartupModule();
  if (startup) await waitUntil(startup, ({type, data}) => type === 'Idle' && data.isSplashHidden === true);
  // The customer looks at the shelves before the code of other pages is read.
  await Promise.race([whenShelvesKnown(), delay(SHELVES_PATIENCE_MS)]);
  await delay(SHELVES_DRAWING_MS);
  await bringFeatures();
  // The services' code goes first: there are many pages.
  const services = keepTrying(() => import('./opened-flow'));
  preloadScreens();
  void preloadCode();
  prepareSheets();
  await (await services).runOpenedFlow();
};

let isGoingOn = false;

/** Begins what the start didn't wait for, once. */
export const goOnAfterStart = (): void => {
  if (isGoingOn) return;
  isGoingOn = true;
  goOn().catch(error => {
    isGoingOn = false;
    ErrorMonitor.captureException(error);
  });
};
