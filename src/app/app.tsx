import {FinalConfig} from '@lmco/core-config';
import {getDefaultScheme} from '@lmco/core-device';
import {DeviceReadingsProvider} from '@lmco/core-theme/views';
import {FullScreenLoader, PortalHost} from '@lmco/dsgn-sstm/views';
import {AlertHost} from '@lmco/effects-async-alert/views';
import {DeveloperTools} from '@lmco/fmodule-debug-panel/views';
import {setErrorContentModuleDeps} from '@lmco/fmodule-error-content';
import {createMarketLinksContainer} from '@lmco/smodule-app-update';
import {CodePushView} from '@lmco/smodule-code-push/views';
import {startStartupCoordinator} from '@lmco/smodule-coordinators';
import {AboveScreens, GlobalLoader} from '@lmco/smodule-global-loader/views';
import {initGlobalHeaders} from '@lmco/smodule-http';
import {preloadScreens} from '@lmco/smodule-navigation';
import {AppNavigator} from '@lmco/smodule-navigation/views';
import {ConnectionNotification} from '@lmco/smodule-net-info/views';
import {initRootModule} from '@lmco/smodule-root';
import {ConnectedSnackbarManager} from '@lmco/smodule-snackbar/views';
import {getStartupModule, makeNavigationReadyMsg} from '@lmco/smodule-startup';
import {useEffect, useState} from 'react';
import './features';

/** The first thing of all: whether a link opened the app. Then the shared services, then the first screen. */
const start = async (): Promise<void> => {
  initGlobalHeaders(FinalConfig.get());
  setErrorContentModuleDeps({marketLinks: createMarketLinksContainer()});
  // The code of the first pages travels while the service answers.
  preloadScreens();
  await initRootModule({deeplinkSchemeName: getDefaultScheme()});
  // After a failure the first screen leads to the error screen, from which the customer can start again.
  await startStartupCoordinator().catch(() => {});
};

let starting: Promise<void> | undefined;

const announceNavigation = () => getStartupModule()?.dispatch(makeNavigationReadyMsg());

export const App = () => {
  const [isStarted, setStarted] = useState(false);
  useEffect(() => {
    starting ??= start();
    starting.then(() => setStarted(true));
  }, []);
  return (
    <DeviceReadingsProvider>
      {isStarted ? <AppNavigator onReady={announceNavigation} /> : <FullScreenLoader />}
      <AboveScreens>
        <PortalHost />
        <DeveloperTools />
        {isStarted ? <ConnectionNotification /> : null}
        <CodePushView />
        <GlobalLoader />
        <AlertHost />
        <ConnectedSnackbarManager />
      </AboveScreens>
    </DeviceReadingsProvider>
  );
};
