import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {
  moduleDefinitionId,
  RESTAURANTS_LIST,
  RESTAURANTS_LIST_FILTERING_MODAL,
  SELECT_RESTAURANTS_CATEGORIES_MODAL,
} from './src/ids';

regModuleLoader(moduleDefinitionId, () => import('./src/list/module'));

registerScreens('RootStack', {
  name: RESTAURANTS_LIST,
  address: {
    path: 'restaurants',
    read: () => ({}),
    // A list with filters from the start can't be described by an address.
    write: ({selectionId, labelUuids}) => (selectionId || labelUuids ? undefined : {}),
  },
  preload: true,
  load: async () => {
    const {RestaurantsListScreen, t} = await import('./src/list/views/screen');
    return {default: RestaurantsListScreen, title: t('header')};
  },
});

registerScreens('RootStack', [
  {
    name: RESTAURANTS_LIST_FILTERING_MODAL,
    options: transparentScreenOptions,
    load: async () => {
      const {RestaurantsListFilteringModal, t} = await import('./src/filters/views/filtering-modal');
      return {default: RestaurantsListFilteringModal, title: t('title')};
    },
  },
  {
    name: SELECT_RESTAURANTS_CATEGORIES_MODAL,
    options: transparentScreenOptions,
    load: async () => {
      const {RestaurantsCategorySelectModal, t} = await import('./src/filters/views/categories-modal');
      return {default: RestaurantsCategorySelectModal, title: t('whatToEat')};
    },
  },
]);
