import './bug-reporter/handlers';
import {regModuleDefinition, setMessageWatcher} from '@lmco/core-runtime';
import {lateComponent} from '@lmco/core-runtime/views';
import {createAsyncStorage, getPersistedChanelAsync} from '@lmco/core-storage';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {LogBox} from 'react-native';
import {bugReporterPublicApi} from './bug-reporter/api';
import {togggleEnableAnalyticsTrackingTool} from './events/api';
import {moduleDefinition as eventsDefinition} from './events/module';
import {enableFakeToken} from './fake-auth/module';
import {moduleDefinition as flagsDefinition} from './flags/module';
import type {InitError} from './panel/model';
import {EInitError} from './panel/model';
import {startDebugPanel} from './panel/start';
import {installTools} from './tools-slot';
import {traceMessage} from './trace';

regModuleDefinition(eventsDefinition);
regModuleDefinition(flagsDefinition);
enableFakeToken();
setMessageWatcher(traceMessage);

const raiseError = ({type, errorMessage}: InitError): void => {
  if (type === EInitError.NativeCrash) ErrorMonitor.nativeCrash();
  else if (type === EInitError.AppNonFatal) ErrorMonitor.captureException(new Error(errorMessage));
  else
    setTimeout(() => {
      throw new Error(errorMessage);
    }, 0);
};

const {getLocalItem, setLocalItem} = createAsyncStorage(ErrorMonitor);

installTools({
  effects: {
    raiseError: error => () => raiseError(error),
    ignoreWarnings: isIgnored => () => LogBox.ignoreAllLogs(isIgnored),
    toggleEventTracking: () => togggleEnableAnalyticsTrackingTool,
    reportBug: () => () => {
      bugReporterPublicApi.spawn();
      bugReporterPublicApi.open();
    },
  },
  PanelContent: lateComponent(async () => (await import('./panel/views/tester-content')).TesterContent),
  Overlay: lateComponent(async () => {
    await startDebugPanel();
    return (await import('./overlay')).Overlay;
  }),
  createPersistedChanel: getPersistedChanelAsync(getLocalItem, setLocalItem),
});
