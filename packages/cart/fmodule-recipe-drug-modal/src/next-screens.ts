import type {Effects} from '@lmco/core-runtime';
import {EPickupStoresScreensZERP2} from '@lmco/fmodule-modal-pickup-store-select';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {type AlertEnv, getPharmacyShelf, getPickupPlace, makeShowErrorEffect} from './requests';

/**
 * Opens the pickup places of the pharmacy itself. The drug that couldn't be delivered is added to the cart of
 * the chosen place.
 */
export const makeNavigateToStoreSelect = (env: AlertEnv): Effects => {
  const place = getPickupPlace(env);
  if (!place) return makeShowErrorEffect();
  const {productToAdd, adsCollectionAnalyticsParams, analyticsParams} = env.flags;
  const {resultMsg, targetModuleId, skipAddProduct} = env.flags;
  return makeNavigateEffect({
    name: EPickupStoresScreensZERP2.PICKUP_STORES_MODAL,
    params: {
      ...place,
      isPossibleShortWayBack: true,
      ...(resultMsg && {resultMsg}),
      ...(targetModuleId !== undefined && {targetModuleId}),
      ...(skipAddProduct !== undefined && {skipAddProduct}),
      needNavigateToDetails: false,
      analyticsParams,
      extra: {
        ...(productToAdd && {productId: productToAdd.id, product: productToAdd}),
        ...(adsCollectionAnalyticsParams && {adsCollectionAnalyticsParams}),
      },
    },
  });
};

/** Opens the other pharmacies. */
export const makeNavigateToRetailerSelect = (env: AlertEnv): Effects =>
  getLastShippingAddress(env)
    ? makeNavigateEffect({
        name: 'PickupFilteredStores',
        params: {
          flags: {analyticsParams: {}, withNearestStore: true, categoryFilter: getPharmacyShelf(env)},
        },
      })
    : makeShowErrorEffect();
