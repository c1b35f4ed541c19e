export const SHARED_WISHLIST_LINK = 'shared_wishlist';
