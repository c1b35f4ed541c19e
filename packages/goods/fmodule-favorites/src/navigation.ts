import type {Effect} from '@lmco/core-runtime';
import {EShopSelectionSource} from '@lmco/smodule-analytics';
import type {FavoritesTab} from '@lmco/smodule-favorites';
import {getValueByTab} from '@lmco/smodule-favorites';
import {EScreens, makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';

export const selectionSourceOf = (tab: FavoritesTab) =>
  getValueByTab(tab, {
    liked: EShopSelectionSource.FavouritesLiked,
    purchased: EShopSelectionSource.FavouritesBought,
    wishlist: EShopSelectionSource.FavouritesWishlist,
  });

/** Opens the main screen with all stores. */
export const makeOpenHomeEffect = (tab: FavoritesTab): Effect =>
  makeNavigateEffect({name: storeScreenName, params: {analyticsParams: {source: selectionSourceOf(tab)}}});

/** Opens the screen of the chosen store. */
export const makeOpenStoreEffect = (tab: FavoritesTab): Effect =>
  makeNavigateEffect({name: EScreens.HOME_SCREEN, params: {source: selectionSourceOf(tab)}});
