import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {FILTER_CHECKLIST, FILTERS_DETAILS_SCREEN, FILTERS_SCREEN, moduleId} from './src/ids';
import {MODAL_PRODUCTS_LIST_SORT} from './src/sort/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('FiltersStack', [
  {
    name: FILTERS_SCREEN,
    load: async () => {
      const {FiltersScreen, t} = await import('./src/views/filters-screen');
      return {default: FiltersScreen, title: t('filters')};
    },
  },
  {
    name: FILTER_CHECKLIST,
    load: async () => (await import('./src/views/check-list-screen')).CheckListFiltersScreen,
  },
]);

registerScreens('RootStack', [
  {
    name: FILTERS_DETAILS_SCREEN,
    options: transparentScreenOptions,
    load: async () => (await import('./src/views/details-screen')).DetailsFiltersScreen,
  },
  {
    name: MODAL_PRODUCTS_LIST_SORT,
    options: transparentScreenOptions,
    load: async () => {
      const {SortModelConnectToModel, t} = await import('./src/sort/sort-modal');
      return {default: SortModelConnectToModel, title: t('modalTitle')};
    },
  },
]);
