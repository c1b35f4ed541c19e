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

/** The sums that others see come from the lines as they are on the screen: what is undone is out of them too. */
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

/** The customer's change is laid on what there turned out to be, when it was made before anybody knew. */
const rebase = (line: OrderLine, storeId: number, known: LineItemEntity): Partial<LineItemEntity> => {
  const {operation, serverState, options} = known;
  if (!operation) return {};
  const packs = Math.max(line.packs + operation.packs - (serverState?.packs ?? 0), 0);
  return {
    lineItem: countLineItem(line.product, storeId, packs, options),
    operation: {...operation, packs},
  };
};

/** Takes the lines of an order. One that the customer is changing stays as it is on the screen. */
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
          ? {...known, serverState: line, ...(isFirst && rebase(line, store, known))}
          : fresh;
        found.add(setLineItemEntity(entities, id, changed));
      }
    }
  }
  for (const id of [...entities.lineItems.keys()]) {
    if (found.has(id)) continue;
    const known = getLineItemEntity(entities, id);
    // What the order no longer has begins anew with the change that waits.
    if (known && changing.has(id)) setLineItemEntity(entities, id, {...known, serverState: undefined});
    else deleteLineItemEntity(entities, id);
  }
};

/** One number stands for the whole cart, and the service orders what has come to the checkout last. */
const isOfOtherGoods = ({order}: Draft['data'], received: CurrentOrder, isTransfer: boolean): boolean => {
  const known = CartService.isEnabled ? getFirstCurrentShipment(order) : undefined;
  if (!known) return false;
  // After a move another of the shop's stores has the goods.
  const isMoved =
    isTransfer ||
    !areShipAddressesEqual(toDeliveryAddress(order?.address), toDeliveryAddress(received.address));
  return !getCurrentShipments(received).some(
    ({number, retailer}) => number === known.number || (isMoved && retailer.id === known.retailer.id),
  );
};

/** Takes the answer to a change, unless it tells of goods of which nobody has spoken here. */
export const takeChanged = (
  draft: Draft,
  order: CurrentOrder,
  isAuthorized: boolean,
  isTransfer = false,
): void => {
  if (isOfOtherGoods(draft.data, order, isTransfer)) draft.data.isCheckoutElsewhere = true;
  else takeOrder(draft, order, isAuthorized);
};

const isSameDoor = (a: DeliveryAddress, b: DeliveryAddress): boolean =>
  (Object.keys(a) as (keyof DeliveryAddress)[]).every(key => (a[key] ?? null) === (b[key] ?? null));

const updateLastShipAddress = ({data}: Draft, order: CurrentOrder): void => {
  const address = toDeliveryAddress(order.address);
  const {lastShipAddress} = data;
  if (address && !(lastShipAddress && isSameDoor(address, lastShipAddress))) data.lastShipAddress = address;
};

/** From here on the order is what the service says. */
export const takeOrder = (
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
  // The service knows of promo codes too, but not of what waits.
  if (pending.lineItemOperations.size + inProcess.lineItemOperations.size === 0)
    data.total = order.itemTotal ?? order.total;
};

/** A courier who is sent for no shop in particular comes for what the customer was to collect. */
export const noteWay = ({data}: Draft, {pickupStoreId, shippingMethodKind}: TransferParams): void => {
  if (!data.order) return;
  const storeId = Number(pickupStoreId);
  const others = pickupStoreId ? (data.order.collectedFrom ?? []).filter(id => id !== storeId) : [];
  const isCollected = pickupStoreId && shippingMethodKind === EShippingMethodKind.PICKUP;
  data.order = {...data.order, collectedFrom: isCollected ? [...others, storeId] : others};
};

/** Whoever chose a place on this phone stays there, wherever the account's order went before. */
export const stayAt = (draft: Draft, chosen: DeliveryAddress | undefined): DeliveryAddress | undefined => {
  if (!chosen || areShipAddressesEqual(toDeliveryAddress(draft.data.order?.address), chosen))
    return undefined;
  draft.data.lastShipAddress = chosen;
  return chosen;
};
