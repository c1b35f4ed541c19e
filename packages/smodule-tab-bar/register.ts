import {regEffect, regModuleDefinition} from '@lmco/core-runtime';
import {registerScreens, service} from '@lmco/smodule-navigation';
import {effectMsgs} from './src/effects';
import {tabbarModuleDefinition} from './src/module';
import {HOME_TABS_SCREEN_NAME} from './src/tabs';

regModuleDefinition(tabbarModuleDefinition);

regEffect(effectMsgs.closeOverFirst, ({data}) =>
  service.ref.dispatch({type: 'POP_TO_TOP', target: data.stackKey}),
);

registerScreens('RootStack', {
  name: HOME_TABS_SCREEN_NAME,
  load: () => import('./src/views/home-tabs').then(({HomeTabs}) => HomeTabs),
  address: false,
  preload: true,
});
