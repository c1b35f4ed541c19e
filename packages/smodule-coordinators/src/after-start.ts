import {waitUntil} from '@lmco/core-runtime';
import {keepTrying} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {preloadScreens} from '@lmco/smodule-navigation';
import {getRootModule} from '@lmco/smodule-root';

const goOn = async (): Promise<void> => {
  const root = getRootModule();
  if (root) await waitUntil(root, ({deepLinkState}) => deepLinkState.data.isAppReady);
  preloadScreens();
  const {runOpenedFlow} = await keepTrying(() => import('./opened-flow'));
  await runOpenedFlow();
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
