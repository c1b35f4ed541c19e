import {Config} from '@lmco/core-config';
import {registerScreens, sheetScreenOptions} from '@lmco/smodule-navigation';
import {DEBUG_PANEL_SCREEN} from './src/panel/service';
import {startDebugPanel} from './src/panel/start';
import {SessionDebugger} from './src/session-debugger';
import {getTools} from './src/tools-slot';

// Only the bundles of developers and testers have the tools: the bundler leaves out what can't be reached.
if (__DEV__ || process.env.EXPO_PUBLIC_IS_STAGE === 'true') require('./src/tools');

SessionDebugger.init(Config);
void startDebugPanel();

registerScreens('RootStack', {
  name: DEBUG_PANEL_SCREEN,
  load: async () => (await import('./src/panel/load-screen')).loadDebugPanelScreen(),
  address: getTools() ? 'debug' : false,
  options: {...sheetScreenOptions, title: 'Данные для поддержки'},
});
