/*
 * Makes the favourites module and its three screens known to the runtime and the navigation while
 * their code stays behind dynamic imports, so that none of it loads before it is first asked for.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {FAVORITES_SCREENS, favoritesScreen} from './src/ids';

regModuleLoader(favoritesScreen.moduleId, () => import('./src/module'));

registerScreens('FavoriteStack', {
  name: 'FavoriteScreen',
  address: 'favorite',
  options: {title: 'Любимые'},
  load: async () => (await import('./src/views/favorites-screen')).FavoritesScreen,
});

registerScreens('RootStack', [
  {
    name: FAVORITES_SCREENS.FILTERS_SCREEN,
    options: modalScreenOptions,
    load: async () => {
      // The title travels with the screen because its texts come from the same lazy import.
      const {FavoritesFiltersScreen, t} = await import('./src/views/filters-screen');
      return {default: FavoritesFiltersScreen, title: t('filters.title')};
    },
  },
  {
    name: FAVORITES_SCREENS.OTHERS_SCREEN,
    load: async () => {
      const {FavoritesOthersScreen, t} = await import('./src/views/others-screen');
      return {default: FavoritesOthersScreen, title: t('others.title')};
    },
  },
]);
