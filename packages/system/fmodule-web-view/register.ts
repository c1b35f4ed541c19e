import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {EMERGENCY_WEBVIEW_SCREEN} from './src/ids';

registerScreens('RootStack', {
  name: EMERGENCY_WEBVIEW_SCREEN,
  options: whiteScreenOptions,
  load: async () => (await import('./src/emergency/emergency-web-view-screen')).EmergencyWebViewScreen,
});
