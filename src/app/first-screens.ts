import {ErrorScreen} from '@lmco/fmodule-coordinator-error/views';
import {ERROR_SCREEN_NAME, registerScreens} from '@lmco/smodule-navigation';
import {InitialScreen} from '@lmco/smodule-startup/views';

// The code of all other screens comes when they are opened. These are the very first one, and the one that shows when
// the network is gone.
registerScreens('RootStack', [
  {name: 'InitialScreen', component: InitialScreen},
  {
    name: ERROR_SCREEN_NAME,
    component: ErrorScreen,
    options: {gestureEnabled: false, animation: 'fade'},
  },
]);
