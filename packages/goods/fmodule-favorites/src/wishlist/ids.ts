import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';

export const SHARED_WISHLIST_LINK = 'shared_wishlist';

/** The screen of a shared wishlist. The wishlist itself is stored in `smodule-favorites`. */
export const wishlistPage = multiModule<Msg, null, undefined>('fmodule-favorites-wishlist');
