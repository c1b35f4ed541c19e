import {waitUntil} from '@lmco/core-runtime';
import {delay} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {preloadScreens} from '@lmco/smodule-navigation';
import {getRootModule} from '@lmco/smodule-root';

const RETRY_MS = 5000;

/** On a bad network its code may fail to come. */
const loadFlow = (): Promise<typeof import('./opened-flow')> =>
  import('./opened-flow').catch(() => delay(RETRY_MS).then(loadFlow));

const goOn = async (): Promise<void> => {
  const root = getRootModule();
  if (root) await waitUntil(root, ({deepLinkState}) => deepLinkState.data.isAppReady);
  preloadScreens();
  await (await loadFlow()).runOpenedFlow();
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
