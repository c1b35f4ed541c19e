import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {definitionId, PRODUCT_CENTRIC_SEARCH_SCREEN} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('RootStack', {
  name: PRODUCT_CENTRIC_SEARCH_SCREEN,
  isRestoredAfterReload: true,
  options: whiteScreenOptions,
  initialParams: {screenTestID: 'ProductCentricSearchScreen'},
  load: async () => {
    const {ProductCentricSearchScreen, t} = await import('./src/views/product-centric-search-screen');
    return {default: ProductCentricSearchScreen, title: t('placeHolder')};
  },
});
