import {CartService} from '@lmco/cart-service';
import type {Effect} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {convertAddressToShipAddress} from '@lmco/smodule-account-addresses';
import type {PublicState as ChosenStoreState} from '@lmco/smodule-chosen-store';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {publicApi as publicOrderApi} from '@lmco/smodule-current-order';
import {selectNearestPickupPointIdFromModule} from '@lmco/smodule-pickup-points';
import {shippingSwitcherInstanceModuleId} from './ids';
import {msgs} from './messages';

type PartialAddress = Partial<NonNullable<ReturnType<typeof convertAddressToShipAddress>>>;

/** Returns the order's address and the store for pickup, or `undefined` if the address is incomplete. */
export const findDestination = (
  order: CurrentOrder,
  chosen: Partial<ChosenStoreState> | undefined,
  currentShipmentStoreId: number | undefined,
) => {
  const address = convertAddressToShipAddress(order.address as PartialAddress | null);
  if (!address) return undefined;
  const shipment = order.shipments.find(({storeId}) => storeId === currentShipmentStoreId);
  const [first] = order.shipments;
  const retailerId = shipment?.retailer.id ?? chosen?.chosenStore?.retailer.id ?? first?.retailer.id;
  const shopId = retailerId === undefined ? undefined : String(retailerId);
  // The customer's previous pickup place is used again.
  const placeId = Number(CartService.findPickupPlace(shopId) ?? selectNearestPickupPointIdFromModule(shopId));
  const pickupStoreId = placeId || (shipment?.storeId ?? chosen?.chosenStoreId ?? first?.storeId);
  return {address, shipment, placeId, pickupStoreId};
};

/**
 * Changes the delivery method of the order at the same address. The second effect makes the pickup store the
 * chosen one.
 */
export const getOrderEffect = (
  target: string,
  order: CurrentOrder,
  chosen: Partial<ChosenStoreState> | undefined,
  currentShipmentStoreId: number | undefined,
  isFollowingChosenStore: boolean,
): readonly Effect[] => {
  const goal = findDestination(order, chosen, currentShipmentStoreId);
  if (!goal) return [];
  const {address, shipment, placeId, pickupStoreId} = goal;
  const store = chosen?.chosenStore;

  const isPickup = target === EShippingMethodKind.PICKUP;
  const shippingMethodKind =
    isPickup && pickupStoreId ? EShippingMethodKind.PICKUP : EShippingMethodKind.COURIER;
  const transfer = publicOrderApi.transfer({
    caller: {id: shippingSwitcherInstanceModuleId, respondMsg: msgs.TRANSFER_COMPLETE.type},
    transferParams: {
      address,
      // For delivery, the store that has the products now shows which retailer is meant.
      pickupStoreId: isPickup ? pickupStoreId : (shipment?.storeId ?? pickupStoreId),
      shippingMethodKind,
    },
  }) as Effect;

  const isChosenRetailer =
    isFollowingChosenStore &&
    store !== undefined &&
    String(shipment?.retailer.id) === String(store.retailerId);
  if (!pickupStoreId || !(isChosenRetailer || (placeId && isPickup))) return [transfer];
  return [
    transfer,
    publicChosenStoreApi.commitPickupStoreSelection({
      storeId: pickupStoreId,
      shipAddress: address,
      needNavigateToDetails: false,
    }) as Effect,
  ];
};
