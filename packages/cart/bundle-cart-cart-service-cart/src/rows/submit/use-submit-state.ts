import {CartService} from '@lmco/cart-service';
import {useComputed, useSpawnedModule} from '@lmco/core-runtime/views';
import {useIsMerging} from '@lmco/smodule-additional-order/views';
import {useIsCartButtonDisabled} from '@lmco/smodule-delivery-terms/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {cartScreen} from '../../ids';
import type {Msg} from '../../screen/messages';
import {msgs} from '../../screen/messages';
import type {CartState} from '../../screen/state';
import {getCurrentClusterStoreId, getIsFocused, isLoading} from './selectors';

export const useCartValue = <Value>(cartInstanceId: string, select: (cart: CartState) => Value): Value =>
  useSpawnedModule<CartState, Msg, Value>(cartInstanceId, select)[0];

/**
 * How long the button waits before it shows a loader. Usually the next screen opens sooner, and changing the
 * button would only delay it.
 */
const LOADER_DELAY_MS = 150;

export const submit = (cartInstanceId: string) =>
  cartScreen.dispatch(msgs.beforeBeforePlaceShipment(), cartInstanceId);

/**
 * Returns whether the store of the selected tab accepts an order, and whether the checkout is already being
 * opened.
 */
export const useSubmitState = (cartInstanceId: string) => {
  const isBusy = useCartValue(cartInstanceId, isLoading);
  const storeId = Number.parseInt(useCartValue(cartInstanceId, getCurrentClusterStoreId) ?? '', 10);
  const isRefusedByStore = useIsCartButtonDisabled({storeId});
  // Products that are being added to a placed order can't be ordered separately too.
  const isMerging = useIsMerging();
  // The order must have the delivery method that the switch shows, so the products are moved first.
  const isDeliveryMethodChanging = useComputed(() => CartService.isDeliveryMethodChanging(), []);
  // If the customer comes back while the checkout is still being opened, the loader shows at once, because a
  // press would be lost.
  const isTakingLong = useIsTakingLong(LOADER_DELAY_MS, isBusy);
  const isFocused = useCartValue(cartInstanceId, getIsFocused);
  return {
    isBusy,
    isTakingLong: (isTakingLong && isFocused) || isDeliveryMethodChanging,
    isRefused: isRefusedByStore || isMerging,
  };
};
