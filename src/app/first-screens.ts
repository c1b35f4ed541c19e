import {ErrorScreen} from '@lmco/fmodule-coordinator-error/views';
import {ERROR_SCREEN_NAME, registerScreens} from '@lmco/smodule-navigation';
import {InitialScreen} from '@lmco/smodule-startup/views';

// Only the first screen and the error screen are registered here. The code of all other screens is loaded
// when they are opened.
registerScreens('RootStack', [
  {name: 'InitialScreen', component: InitialScreen},
  {
    name: ERROR_SCREEN_NAME,
    component: ErrorScreen,
    options: {gestureEnabled: false, animation: 'fade'},
  },
]);
