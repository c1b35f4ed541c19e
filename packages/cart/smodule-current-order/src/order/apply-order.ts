import type {DeliveryAddress} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import {areShipAddressesEqual, EShippingMethodKind} from '@lmco/core-utils';
import {createCompositeId} from '../composite-id';
import type {TransferParams} from '../messages';
import {getCurrentShipments, getFirstCurrentShipment} from '../shipments';
import type {CurrentOrder, OptimisticTotals, OrderLine} from '../state';
import {ECurrentOrderState} from '../state';
import {countLineItem, toDeliveryAddress, toLocalLineItem} from './convert';
import type {Draft, LineItemEntity, OpenEntities} from './entities';
import {
  deleteLineItemEntity,
  findLineItemID,
  getLineItemEntity,
  makeLineItemEntity,
  setLineItemEntity,
} from './entities';

/** Calculates the totals from the lines on the screen, so that undone changes are excluded too. */
export const countTotals = ({data}: Draft): void => {
  const {lineItems, options} = data.entities;
  const totals: Record<string, Record<string, number>> = {};
  let kopecks = 0;
  for (const [id, {storeId, productId, total}] of lineItems) {
    kopecks += Math.round(total * 100);
    if (!storeId || total === 0) continue;
    totals[storeId] ??= {};
    totals[storeId][createCompositeId(productId, options.get(id))] = total;
  }
  data.optimisticStateByStoreId = totals satisfies OptimisticTotals;
  data.total = kopecks / 100;
};

/**
 * If the customer changed the line before it was loaded, applies the change to the packs that it actually
 * has.
 */
const reapplyChange = (line: OrderLine, storeId: number, known: LineItemEntity): Partial<LineItemEntity> => {
  const {operation, serverState, options} = known;
  if (!operation) return {};
  const packs = Math.max(line.packs + operation.packs - (serverState?.packs ?? 0), 0);
  return {
    lineItem: countLineItem(line.product, storeId, packs, options),
    operation: {...operation, packs},
  };
};

/** Takes the lines of an order. A line that the customer is changing stays as it is on the screen. */
const extractLineitemsFromOrder = (entities: OpenEntities, order: CurrentOrder, isFirst: boolean): void => {
  const changing = new Set([
    ...entities.pending.lineItemOperations.keys(),
    ...entities.inProcess.lineItemOperations.keys(),
  ]);
  const found = new Set<number>();
  for (const {storeId, lineItems} of order.shipments) {
    for (const line of lineItems) {
      const store = storeId ?? 0;
      const options = line.selectedOptions.length > 0 ? line.selectedOptions : undefined;
      const fresh: LineItemEntity = {lineItem: toLocalLineItem(line, store), serverState: line, options};
      const id = findLineItemID(entities, fresh);
      const known = id === undefined ? undefined : getLineItemEntity(entities, id);
      if (id === undefined || !known) found.add(makeLineItemEntity(entities, fresh));
      else {
        const isKept = changing.has(id) || found.has(id);
        const changed = isKept
          ? {...known, serverState: line, ...(isFirst && reapplyChange(line, store, known))}
          : fresh;
        found.add(setLineItemEntity(entities, id, changed));
      }
    }
  }
  for (const id of [...entities.lineItems.keys()]) {
    if (found.has(id)) continue;
    const known = getLineItemEntity(entities, id);
    // If the order no longer has a line, its waiting change creates it again.
    if (known && changing.has(id)) setLineItemEntity(entities, id, {...known, serverState: undefined});
    else deleteLineItemEntity(entities, id);
  }
};

/**
 * Whether the order is about other products than before. The whole cart has one order number, which the
 * server uses for the products of the latest checkout.
 */
const isForOtherGoods = ({order}: Draft['data'], received: CurrentOrder, isTransfer: boolean): boolean => {
  const known = CartService.isEnabled ? getFirstCurrentShipment(order) : undefined;
  if (!known) return false;
  // After a move, another store of the retailer has the products.
  const isMoved =
    isTransfer ||
    !areShipAddressesEqual(toDeliveryAddress(order?.address), toDeliveryAddress(received.address));
  return !getCurrentShipments(received).some(
    ({number, retailer}) => number === known.number || (isMoved && retailer.id === known.retailer.id),
  );
};

/** Takes the response to a change, unless it is about the products of another checkout. */
export const applyChangedOrder = (
  draft: Draft,
  order: CurrentOrder,
  isAuthorized: boolean,
  isTransfer = false,
): void => {
  if (isForOtherGoods(draft.data, order, isTransfer)) draft.data.isCheckoutElsewhere = true;
  else replaceOrder(draft, order, isAuthorized);
};

const isSameDoor = (a: DeliveryAddress, b: DeliveryAddress): boolean =>
  (Object.keys(a) as (keyof DeliveryAddress)[]).every(key => (a[key] ?? null) === (b[key] ?? null));

const updateLastShipAddress = ({data}: Draft, order: CurrentOrder): void => {
  const address = toDeliveryAddress(order.address);
  const {lastShipAddress} = data;
  if (address && !(lastShipAddress && isSameDoor(address, lastShipAddress))) data.lastShipAddress = address;
};

/** Replaces the order by the one from the server. */
export const replaceOrder = (
  draft: Draft,
  order: CurrentOrder,
  isAuthorized = draft.data.isAuthorized,
): void => {
  const {data} = draft;
  updateLastShipAddress(draft, order);
  extractLineitemsFromOrder(data.entities, order, draft.type !== ECurrentOrderState.Ready);
  draft.type = ECurrentOrderState.Ready;
  const collectedFrom = data.order?.number === order.number ? data.order.collectedFrom : undefined;
  data.order = {...order, isAnonymous: !isAuthorized, collectedFrom};
  data.error = undefined;
  data.isCheckoutElsewhere = false;
  countTotals(draft);
  const {pending, inProcess} = data.entities;
  // The server's total includes promo codes, but not the changes that are still waiting.
  if (pending.lineItemOperations.size + inProcess.lineItemOperations.size === 0)
    data.total = order.itemTotal ?? order.total;
};

/** Remembers the stores with pickup. A request for a courier without a store ends pickup for all of them. */
export const rememberPickupStores = (
  {data}: Draft,
  {pickupStoreId, shippingMethodKind}: TransferParams,
): void => {
  if (!data.order) return;
  const storeId = Number(pickupStoreId);
  const others = pickupStoreId ? (data.order.collectedFrom ?? []).filter(id => id !== storeId) : [];
  const isCollected = pickupStoreId && shippingMethodKind === EShippingMethodKind.PICKUP;
  data.order = {...data.order, collectedFrom: isCollected ? [...others, storeId] : others};
};

/** Keeps the address that was chosen on this phone, even if the account's order has another one. */
export const keepChosenAddress = (
  draft: Draft,
  chosen: DeliveryAddress | undefined,
): DeliveryAddress | undefined => {
  if (!chosen || areShipAddressesEqual(toDeliveryAddress(draft.data.order?.address), chosen))
    return undefined;
  draft.data.lastShipAddress = chosen;
  return chosen;
};
