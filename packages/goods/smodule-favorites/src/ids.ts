import {lateModule} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const FAVORITE_WISHLIST_MODAL = 'FAVORITE_WISHLIST_MODAL';
export const FAVORITE_SHARED_WISHLIST_MODAL = 'FAVORITE_SHARED_WISHLIST_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [FAVORITE_WISHLIST_MODAL]: {readonly product: Pick<Product, 'sku'>};
    readonly [FAVORITE_SHARED_WISHLIST_MODAL]: {readonly sharingKey?: string | undefined};
  }
}

export const favorites = lateModule<Msg, PublicState, undefined, State>('favorites', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = favorites;

/** Storage key of the likes, and of the changes that the server hasn't received yet. */
export const STORED_KEY = 'favorites';

/** The module of the favourites screen. */
export const definitionId = 'fmodule-favorites';

export const ITEMS_PER_PAGE = 25;
/** Milliseconds until a list reloads after a filter was removed. */
export const DEBOUNCE_DELAY = 1500;
export const DEFAULT_SHOW_CHIPS_COUNT = 10;

export const ETabs = {favorites: 'favorites', purchased: 'purchased'} as const;
export type ETabs = (typeof ETabs)[keyof typeof ETabs];

export const EFavoritesState = {
  Init: 'init',
  Loading: 'loading',
  Loaded: 'loaded',
  Refreshing: 'refreshing',
  Error: 'error',
} as const;
export type EFavoritesState = (typeof EFavoritesState)[keyof typeof EFavoritesState];
