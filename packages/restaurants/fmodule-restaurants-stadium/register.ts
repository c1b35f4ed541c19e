import {registerScreens} from '@lmco/smodule-navigation';
import {RESTAURANTS_STADIUM_LIST_SCREEN} from './src/ids';

registerScreens('RootStack', {
  name: RESTAURANTS_STADIUM_LIST_SCREEN,
  isKept: true,
  load: async () => {
    const {FoodAtTheStadiumScreen, t} = await import('./src/views/stadium-screen');
    return {default: FoodAtTheStadiumScreen, title: t('stadiumScreen.title')};
  },
});
