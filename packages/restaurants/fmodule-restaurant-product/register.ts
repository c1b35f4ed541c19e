import {registerScreens, sheetScreenOptions} from '@lmco/smodule-navigation';
import {RESTAURANT_PRODUCTS_DETAILS} from './src/ids';

const isId = (text = ''): boolean => /^\d+$/.test(text);

registerScreens('RootStack', {
  name: RESTAURANT_PRODUCTS_DETAILS,
  // Opens above the screen of its restaurant, which says if it doesn't deliver to the customer's address.
  address: {
    path: 'restaurants/:storeId/:productId',
    read: ({storeId, productId}) =>
      isId(storeId) && isId(productId) ? {storeId, productId: Number(productId)} : undefined,
    write: ({storeId, productId}) => ({storeId, productId}),
  },
  options: sheetScreenOptions,
  preload: true,
  load: async () => {
    const {RestaurantProductDetailsScreen, t} = await import('./src/views/screen');
    return {default: RestaurantProductDetailsScreen, title: t('title')};
  },
});
