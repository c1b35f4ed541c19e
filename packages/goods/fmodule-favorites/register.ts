/*
 * Announces the favourites feature to the app: its module, deep link, stored customer data,
 * screens and profile section. The registrations run as soon as this is imported, while the code
 * behind them is loaded through `import()` when it is first needed. Static imports from `./src`
 * are therefore limited to ids; importing a view here would pull it into the start of the app.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {regProfileSection} from '@lmco/fmodule-profile';
import {regCustomerData} from '@lmco/smodule-auth';
import {FAVORITE_SHARED_WISHLIST_MODAL, FAVORITE_WISHLIST_MODAL} from '@lmco/smodule-favorites';
import {NEW_FAVORITES, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {
  makeNavigateEffect,
  modalScreenOptions,
  registerScreens,
  transparentScreenOptions,
  whiteScreenOptions,
} from '@lmco/smodule-navigation';
import {regLinkLoader} from '@lmco/smodule-root';
import {FAVORITES_SCREENS, favoritesScreen, TAB_AND_FILTERS_KEY} from './src/ids';
import {SHARED_WISHLIST_LINK} from './src/wishlist/ids';

regModuleLoader(favoritesScreen.moduleId, () => import('./src/module'));
// Resolves to the handler function itself, not to the module that contains it.
regLinkLoader([SHARED_WISHLIST_LINK], async () => (await import('./src/wishlist/deeplink')).handleDeepLinks);
regCustomerData({keys: [TAB_AND_FILTERS_KEY]});

registerScreens('FavoriteStack', {
  name: 'FavoriteScreen',
  // The screen stores the chosen tab and retailers itself, so the address has no parameters.
  address: {path: 'favorite', read: () => ({})},
  options: {title: 'Любимые'},
  // The flag is read when the screen is loaded, not at registration, and only the screen that it
  // selects is imported.
  load: async () =>
    publicFeatureFlagsApi.getFeatureState(NEW_FAVORITES).first.enabled
      ? (await import('./src/views/favorites-screen')).FavoritesScreen
      : (await import('./src/older/views/older-favorites-screen')).OlderFavoritesScreen,
});

registerScreens('RootStack', [
  {
    name: FAVORITES_SCREENS.FILTERS_SCREEN,
    options: modalScreenOptions,
    // The title comes with the screen, because `t` is exported by the same lazily loaded module.
    // In `options` it would need a static import of the texts.
    load: async () => {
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
  {
    name: FAVORITE_WISHLIST_MODAL,
    options: transparentScreenOptions,
    load: async () => {
      const {FavoriteWishlistModal, t} = await import('./src/wishlist/views/favorite-wishlist-modal');
      return {default: FavoriteWishlistModal, title: t('wishlistModal.title')};
    },
  },
  {
    name: FAVORITE_SHARED_WISHLIST_MODAL,
    options: whiteScreenOptions,
    // After a page reload, the address is handled as a deep link.
    address: {
      path: `${SHARED_WISHLIST_LINK}/:sharingKey`,
    },
    load: async () => {
      const {SharedWishlistModal, t} = await import('./src/wishlist/views/shared-wishlist-modal');
      return {default: SharedWishlistModal, title: t('sharedWhishlistModal.title')};
    },
  },
]);

regProfileSection('favorites', {
  // Passes neither a tab nor a retailer, only where the customer came from.
  open: () => makeNavigateEffect({name: 'FavoriteScreen', params: {source: 'profile'}}),
});
