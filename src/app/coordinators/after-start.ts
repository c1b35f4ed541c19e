import {waitUntil} from '@lmco/core-runtime';
import {keepTrying} from '@lmco/core-utils';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {preloadScreens} from '@lmco/smodule-navigation';
import {getStartupModule} from '@lmco/smodule-startup';

const goOn = async (): Promise<void> => {
  const startup = getStartupModule();
  if (startup) await waitUntil(startup, ({type, data}) => type === 'Idle' && data.isSplashHidden === true);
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
