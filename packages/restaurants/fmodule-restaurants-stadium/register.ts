import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {RESTAURANTS_STADIUM_LIST_SCREEN, STADIUM_LINK} from './src/ids';

regLinkLoader([STADIUM_LINK], async () => (await import('./src/deeplink')).handleDeeplinks);

registerScreens('RootStack', {
  name: RESTAURANTS_STADIUM_LIST_SCREEN,
  // That the order goes there since a moment ago is told once.
  address: {path: 'stadium', read: () => ({}), write: () => ({})},
  load: async () => {
    const {FoodAtTheStadiumScreen, t} = await import('./src/views/stadium-screen');
    return {default: FoodAtTheStadiumScreen, title: t('stadiumScreen.title')};
  },
});
