import './src/rows/sale-info/register';
import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {CART_SCREEN_NAME, definitionId} from './src/ids';

regModuleLoader(definitionId, () => import('./src/screen/module'), {preload: true});

registerScreens('CartStack', {
  name: CART_SCREEN_NAME,
  preload: true,
  // The code that opens the screen sets the source for analytics, so it isn't part of the address.
  address: {
    path: 'cart',
    read: ({store = ''}) => (/^\d+$/.test(store) ? {flags: {preselectedStoreId: Number(store)}} : {}),
    write: ({storeId}) => (typeof storeId === 'number' ? {store: storeId} : {}),
  },
  load: async () => {
    const {CartScreen, KnownCart, t} = await import('./src/screen/views/cart-screen');
    return {default: CartScreen, title: t('title'), known: KnownCart};
  },
});
