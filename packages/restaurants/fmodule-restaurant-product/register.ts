import {registerScreens, sheetScreenOptions} from '@lmco/smodule-navigation';
import {RESTAURANT_PRODUCTS_DETAILS} from './src/ids';

registerScreens('RootStack', {
  name: RESTAURANT_PRODUCTS_DETAILS,
  isKept: true,
  options: sheetScreenOptions,
  preload: true,
  load: async () => {
    const {RestaurantProductDetailsScreen, t} = await import('./src/views/screen');
    return {default: RestaurantProductDetailsScreen, title: t('title')};
  },
});
