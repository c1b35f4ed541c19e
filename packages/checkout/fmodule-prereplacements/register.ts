import type {SearchParams} from '@lmco/fmodule-search';
import {registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {PREREPLACEMENTS_PRODUCTS_LIST, PREREPLACEMENTS_SEARCH_SCREEN} from '@lmco/smodule-prereplacements';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PREREPLACEMENTS_SEARCH_SCREEN]: SearchParams;
  }
}

registerScreens('RootStack', [
  {
    name: PREREPLACEMENTS_PRODUCTS_LIST,
    initialParams: {isShowAdsShelf: false, isShowSalesShelf: false, withSimilar: false},
    load: async () => {
      const {PreReplacementsProductsScreen, t} = await import('./src/views/products-screen');
      return {default: PreReplacementsProductsScreen, title: t('title')};
    },
  },
  {
    name: PREREPLACEMENTS_SEARCH_SCREEN,
    options: whiteScreenOptions,
    load: async () => {
      const {SearchScreen, t} = await import('./src/views/search-screen');
      return {default: SearchScreen, title: t('title')};
    },
  },
]);
