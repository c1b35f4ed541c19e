import {homeTabsName, registerScreens} from '@lmco/smodule-navigation';

registerScreens('RootStack', {
  name: homeTabsName,
  load: () => import('./src/views/home-tabs').then(({HomeTabs}) => HomeTabs),
});
