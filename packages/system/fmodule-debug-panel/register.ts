import {Config} from '@lmco/core-config';
import {addFlowReporter} from '@lmco/core-flow';
import {regEventWatcher} from '@lmco/smodule-analytics';
import {registerScreens, sheetScreenOptions} from '@lmco/smodule-navigation';
import {eventTrackerPublicApi} from './src/events/api';
import {DEBUG_PANEL_SCREEN} from './src/panel/service';
import {startDebugPanel} from './src/panel/start';
import {SessionDebugger} from './src/session-debugger';
import {areToolsExpected, expectTools} from './src/tools-slot';

// Only builds for developers and testers contain the tools. In other builds, the bundler removes this code,
// because the condition is never true.
if (__DEV__ || process.env.EXPO_PUBLIC_IS_STAGE === 'true') expectTools(import('./src/tools'));

SessionDebugger.init(Config);
addFlowReporter({
  beforeExecute: id => SessionDebugger.logEventStart(id),
  onStepComplete: id => SessionDebugger.logEventEnd(id),
  onStepFailure: (id, error) => {
    SessionDebugger.logEventEnd(id);
    void SessionDebugger.logException(id, error);
  },
});
regEventWatcher(eventTrackerPublicApi.trackAnalyticEvent);
void startDebugPanel();

registerScreens('RootStack', {
  name: DEBUG_PANEL_SCREEN,
  load: async () => (await import('./src/panel/load-screen')).loadDebugPanelScreen(),
  address: areToolsExpected() ? 'debug' : undefined,
  options: {...sheetScreenOptions, title: 'Данные для поддержки'},
});
