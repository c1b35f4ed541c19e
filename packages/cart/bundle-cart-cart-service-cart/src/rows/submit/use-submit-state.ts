import {CartService} from '@lmco/cart-service';
import {useComputed, useSpawnedModule} from '@lmco/core-runtime/views';
import {useIsMerging} from '@lmco/smodule-additional-order/views';
import {useIsCartButtonDisabled} from '@lmco/smodule-delivery-terms/views';
import {useIsLate} from '@lmco/utils-views';
import {cartScreen} from '../../ids';
import type {Msg} from '../../screen/messages';
import {msgs} from '../../screen/messages';
import type {CartState} from '../../screen/state';
import {getCurrentClusterStoreId, getIsFocused, isLoading} from './selectors';

export const useCartValue = <Value>(cartInstanceId: string, select: (cart: CartState) => Value): Value =>
  useSpawnedModule<CartState, Msg, Value>(cartInstanceId, select)[0];

/** Mostly the next page is there sooner: a button that changes for a moment would only hold it up. */
const PATIENCE_MS = 150;

export const submit = (cartInstanceId: string) =>
  cartScreen.dispatch(msgs.beforeBeforePlaceShipment(), cartInstanceId);

/** Whether the way to the checkout is open to the store whose tab shows, and whether it has begun. */
export const useSubmitState = (cartInstanceId: string) => {
  const isBusy = useCartValue(cartInstanceId, isLoading);
  const storeId = Number.parseInt(useCartValue(cartInstanceId, getCurrentClusterStoreId) ?? '', 10);
  const isRefusedByStore = useIsCartButtonDisabled({storeId});
  // What is on its way into a placed order can't be ordered on its own too.
  const isMerging = useIsMerging();
  // What the switch shows is what is ordered: the goods first go that way.
  const isWayChanging = useComputed(() => CartService.isWayChanging(), []);
  // Whoever comes back to a way that is still under way sees so at once: their press would be lost.
  const isLate = useIsLate(PATIENCE_MS, isBusy);
  const isFocused = useCartValue(cartInstanceId, getIsFocused);
  return {isBusy, isLate: (isLate && isFocused) || isWayChanging, isRefused: isRefusedByStore || isMerging};
};
