import {regModuleDefinition} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {ERROR_SCREEN_NAME} from './index';
import {moduleDefinition} from './src/module';
import {ErrorScreen} from './src/views/error-screen';

regModuleDefinition(moduleDefinition);

// Not loaded on demand: it shows when the network is gone.
registerScreens('RootStack', [
  {
    name: ERROR_SCREEN_NAME,
    component: ErrorScreen,
    address: false,
    options: {gestureEnabled: false, animation: 'fade'},
  },
]);
