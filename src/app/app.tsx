import {DeviceReadingsProvider} from '@lmco/core-theme/views';
import {FullScreenLoader, PortalHost} from '@lmco/dsgn-sstm/views';
import {AlertHost} from '@lmco/effects-async-alert/views';
import {DeveloperTools} from '@lmco/fmodule-debug-panel/views';
import {CodePushView} from '@lmco/smodule-code-push/views';
import {AboveScreens, GlobalLoader} from '@lmco/smodule-global-loader/views';
import {AppNavigator, FailurePage} from '@lmco/smodule-navigation/views';
import {ConnectionNotification} from '@lmco/smodule-net-info/views';
import {ConnectedSnackbarManager} from '@lmco/smodule-snackbar/views';
import {getStartupModule, makeNavigationReadyMsg} from '@lmco/smodule-startup';
import {useEffect, useState} from 'react';
import {beginning} from './begin';
import {GestureRoot} from './gesture-root';
import {Providers} from './providers';
import './first-screens';

const announceNavigation = () => getStartupModule()?.dispatch(makeNavigationReadyMsg());

const PATIENCE_MS = 20_000;

/** Only a page can wait for code: it hasn't arrived, or a newer version has taken its place. A reload brings either. */
const Beginning = () => {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(globalThis.location !== undefined), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  return isLate ? <FailurePage onRetry={() => globalThis.location.reload()} /> : <FullScreenLoader />;
};

export const App = () => {
  const [hasBegun, setBegun] = useState(() => getStartupModule() !== undefined);
  useEffect(() => {
    beginning.then(() => setBegun(true));
  }, []);
  return (
    <DeviceReadingsProvider>
      <Providers>
        <GestureRoot>{hasBegun ? <AppNavigator onReady={announceNavigation} /> : <Beginning />}</GestureRoot>
        <AboveScreens>
          <PortalHost />
          {hasBegun ? <DeveloperTools /> : null}
          {hasBegun ? <ConnectionNotification /> : null}
          <CodePushView />
          <GlobalLoader />
          <AlertHost />
          <ConnectedSnackbarManager />
        </AboveScreens>
      </Providers>
    </DeviceReadingsProvider>
  );
};
