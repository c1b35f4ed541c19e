import type {ServiceContext} from '../context';
import type {CartAddress, CartLine} from './carts';
import {createCarts} from './carts';
import {lineItemOf} from './orders';
import {createPlacedOrders, type PlacedOrder, type PlacedShipment} from './placed-orders';
import type {ResponseContext} from './products';
import {findRetailer} from './retailers';
import {createShelves} from './shelves';
import type {Store} from './shop-model';
import {deliversTo, findStore, storesFor} from './stores';

interface OrderedShipment {
  order: PlacedOrder;
  shipment: PlacedShipment;
}

/** Repeats earlier orders with what is available now. */
export const createRepeatedOrders = (context: ServiceContext) => {
  const placed = context.store(createPlacedOrders);
  const carts = context.store(createCarts);
  const shelves = context.store(createShelves);

  /**
   * Returns the chosen store if it belongs to the same retailer, or the one that delivers to the customer's
   * current address.
   */
  const storeOf = ({order, shipment}: OrderedShipment, chosenId: number | undefined): Store | undefined => {
    const earlierStore = findStore(shipment.storeId)!;
    const cart = carts.current.ofAccount(order.accountId);
    const near: CartAddress = cart?.address ?? order.address;
    const chosen = chosenId === undefined ? undefined : findStore(chosenId);
    if (chosen?.retailerId === earlierStore.retailerId) {
      if (cart?.stores.get(chosen.id) === 'PICKUP' || deliversTo(chosen, near)) return chosen;
    }
    if (shipment.kind === 'PICKUP') return earlierStore;
    return storesFor(near).find(({retailerId}) => retailerId === earlierStore.retailerId);
  };

  /**
   * Finds the same product in another store. If that never sells it, the data of the earlier store is used.
   */
  const lineAt = (line: CartLine, store: Store) => {
    const earlierOffer = shelves.current.find(line.offerId);
    const offerThere = earlierOffer && shelves.current.findSku(store.id, earlierOffer.goods.sku);
    return {line: {...line, offerId: offerThere?.id ?? line.offerId}, isSold: (offerThere?.left ?? 0) > 0};
  };

  /** Leaves out gifts, which must be earned again. */
  const linesWithoutGifts = ({lines}: PlacedShipment) =>
    lines.filter(({offerId}) => shelves.current.find(offerId)?.giftFrom === undefined);

  return {
    storeOf,
    /** Explains to the customer that the retailer doesn't deliver to the current address. */
    refusalOf: ({shipment}: OrderedShipment): string => {
      const {name} = findRetailer(findStore(shipment.storeId)!.retailerId)!;
      return `«${name}» не доставляет по вашему адресу`;
    },
    itemsAt: ({shipment}: OrderedShipment, store: Store, responseContext: ResponseContext) =>
      linesWithoutGifts(shipment).flatMap(ordered => {
        const {line, isSold} = lineAt(ordered, store);
        const item = lineItemOf(line, shelves.current, responseContext);
        return item ? {...item, product: {...item.product, active: isSold, storeId: store.id}} : [];
      }),
    /** Adds all available products to the customer's cart, and returns the cart. */
    addToCart({order, shipment}: OrderedShipment, store: Store) {
      const cart = carts.current.create(order.address, order.accountId);
      for (const ordered of linesWithoutGifts(shipment)) {
        const {line, isSold} = lineAt(ordered, store);
        if (isSold) carts.current.add(cart, line);
      }
      return cart;
    },
    findLast: (
      accountId: string,
      isDelivered: (shipment: PlacedShipment) => boolean,
    ): OrderedShipment | undefined =>
      placed.current
        .ofAccount(accountId)
        .flatMap(order => order.shipments.map(shipment => ({order, shipment})))
        .find(({shipment}) => isDelivered(shipment)),
  };
};
