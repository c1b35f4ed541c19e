import type {Update} from '@lmco/core-runtime';
import {makeUpdate, none, pair} from '@lmco/core-runtime';
import {SIMILAR_LIST} from '@lmco/fmodule-recommendations-all';
import {EAddressSource, EProductSource, ESimilarProductsClickedSource} from '@lmco/smodule-analytics';
import {getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import {makeWatchShipAddressEffect} from '@lmco/smodule-current-order';
import {publicFavoritesApi} from '@lmco/smodule-favorites';
import {handleGoBack, makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import {openAfterAgeCheck, openProductScreen} from '../items';
import type {Msg} from './messages';
import {msgs} from './messages';
import {makeShareWishlistEffect, openSearch} from './navigation';

export const init = (): Update<null> =>
  pair(null, makeWatchShipAddressEffect({resultMsg: msgs.ADDRESS_CHANGED.type}));

export const update = makeUpdate<null, Msg>({
  OPEN_PRODUCT: (state, product, env) =>
    pair(
      state,
      openAfterAgeCheck(product, openProductScreen(product, EProductSource.FavouritesWishlist), env),
    ),
  OPEN_PRODUCT_CHECK_ADULT_COMPLETED: (state, {extra}) => pair(state, extra),
  OPEN_SIMILAR: (state, {storeId, sku}) =>
    pair(
      state,
      makeNavigateEffect({
        name: SIMILAR_LIST,
        params: {
          storeId,
          sku,
          analyticParams: {source: ESimilarProductsClickedSource.FavouritesWishlist},
        },
      }),
    ),
  OPEN_OTHER_STORES: (state, {name}, env) => pair(state, openSearch(env, name)),
  ADD_ITEM: (state, _, env) => pair(state, openSearch(env)),
  SHARE: (state, url) => pair(state, makeShareWishlistEffect(url)),
  LOGIN: state => pair(state, makeNavigateEffect({name: 'AuthorizationStack', params: {}})),
  CHOOSE_ADDRESS: state => pair(state, makeNavigateEffect({name: storeScreenName})),
  // The list of addresses leads back to the wishlist.
  CHANGE_ADDRESS: state =>
    pair(
      state,
      makeNavigateEffect({
        name: 'ACCOUNT_ADDRESS_LIST_SCREEN',
        params: {analyticsParams: {source: EAddressSource.shopSelection}},
      }),
    ),
  ADDRESS_CHANGED: (state, _, env) => {
    const address = getLastShipAddressFromEnv(env);
    return pair(state, address ? publicFavoritesApi.moveSharedWishlist(address) : none());
  },
  GO_BACK: handleGoBack,
});
