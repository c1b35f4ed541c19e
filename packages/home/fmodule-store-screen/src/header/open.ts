import type {Effects, Env} from '@lmco/core-runtime';
import {EAddressSource, EShopSelectionSource} from '@lmco/smodule-analytics';
import {getChosenStoreIdFromEnv} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {EScreens, makeNavigateEffect} from '@lmco/smodule-navigation';

const analyticsParams = {source: EAddressSource.mainPage};

/**
 * Signed-in customers choose one of their addresses, guests choose a place on the map. Both return to this
 * screen.
 */
export const openAddress = (env: Env): Effects =>
  env.isAuthorized
    ? makeNavigateEffect({name: 'ACCOUNT_ADDRESS_LIST_SCREEN', params: {analyticsParams}})
    : makeNavigateEffect({
        name: 'MapScreen',
        params: {
          showBackButton: true,
          analyticsParams,
          shipAddress: getLastShippingAddress(env) ?? undefined,
        },
      });

/** If no store delivers to the address, the customer can still collect an order. */
export const openPickup = (): Effects =>
  makeNavigateEffect({
    name: 'PickupStoreScreen',
    params: {
      flags: {
        analyticsParams: {source: EShopSelectionSource.PickupButton},
        withNearestStore: true,
        withLabels: true,
      },
    },
  });

export const openProfile = (): Effects => makeNavigateEffect({name: EScreens.PROFILE_SCREEN});

export const openMultiRetailerSearch = (env: Env): Effects =>
  makeNavigateEffect({
    name: 'MultiRetailSearch',
    params: {
      shipAddress: getLastShippingAddress(env),
      storeId: getChosenStoreIdFromEnv(env) ?? undefined,
    },
  });
