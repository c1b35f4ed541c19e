import {registerScreens} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {RESTAURANTS_STADIUM_LIST_SCREEN, STADIUM_LINK} from './src/ids';

regLinkLoader([STADIUM_LINK], async () => (await import('./src/deeplink')).handleDeeplinks);

registerScreens('RootStack', {
  name: RESTAURANTS_STADIUM_LIST_SCREEN,
  // The flags aren't part of the address, because the message about the changed delivery address is shown
  // only once.
  address: {path: 'stadium', read: () => ({}), write: () => ({})},
  load: async () => {
    const {FoodAtTheStadiumScreen, t} = await import('./src/views/stadium-screen');
    return {default: FoodAtTheStadiumScreen, title: t('stadiumScreen.title')};
  },
});
