import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions, whiteScreenOptions} from '@lmco/smodule-navigation';
import {multiSearchAddress} from './src/address';
import {definitionId, EMultiRetailSearchScreens, MODAL_SORT_MULTI_RETAIL} from './src/ids';

regModuleLoader(definitionId, () => import('./src/module'));

registerScreens('RootStack', [
  {
    name: EMultiRetailSearchScreens.MULTI_RETAIL_SEARCH,
    options: whiteScreenOptions,
    address: multiSearchAddress,
    preload: true,
    load: async () => {
      const {SearchScreenCompatWrapper, t} = await import('./src/views/multi-retail-search-screen');
      return {default: SearchScreenCompatWrapper, title: t('title')};
    },
  },
  {
    name: MODAL_SORT_MULTI_RETAIL,
    options: transparentScreenOptions,
    load: async () => {
      const {ModalSortProductsMultiSearch, t} = await import('./src/views/sort-modal');
      return {default: ModalSortProductsMultiSearch, title: t('sort.title')};
    },
  },
]);
