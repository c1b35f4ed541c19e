import {homeTabsName, registerScreens} from '@lmco/smodule-navigation';

registerScreens('RootStack', {
  name: homeTabsName,
  preload: true,
  load: () => import('./src/views/home-tabs').then(({HomeTabs}) => HomeTabs),
});
