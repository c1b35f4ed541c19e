import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';

export const SHARED_WISHLIST_LINK = 'shared_wishlist';

/** What the page of a shared wishlist does. The list itself is kept by the service of the favourites. */
export const wishlistPage = multiModule<Msg, null, undefined>('fmodule-favorites-wishlist');
