import type {Effects, Env} from '@lmco/core-runtime';
import {makeShareEffect} from '@lmco/effects-share';
import type {MultiRetailSearchParams} from '@lmco/fmodule-multi-search';
import {EMultiRetailSearchScreens} from '@lmco/fmodule-multi-search';
import {getChosenStoreIdFromEnv, getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {t} from './texts';

/** Opens the search in all stores. If a search with this key is already open, returns to it. */
export const makeGoToMultiretailSearchEffect = (
  key: string,
  storeId: number | undefined,
  shipAddress: MultiRetailSearchParams['shipAddress'],
  initialSearch?: string,
): Effects =>
  makeNavigateEffect({
    name: EMultiRetailSearchScreens.MULTI_RETAIL_SEARCH,
    key,
    params: {storeId, shipAddress, initialSearch},
  });

/** Opens the search in all stores nearby, to find a product for the wishlist. */
export const openSearch = (env: Pick<Env, 'id' | 'state'>, text?: string): Effects =>
  makeGoToMultiretailSearchEffect(
    `${env.id}/search`,
    getChosenStoreIdFromEnv(env) ?? undefined,
    getLastShipAddressFromEnv(env),
    text,
  );

export const makeShareWishlistEffect = (url: string): Effects =>
  makeShareEffect({
    title: t('sharedWhishlistModal.shared.title'),
    message: t('sharedWhishlistModal.shared.message'),
    url,
  });
