import type {CurrentOrderDTO, LineItemDTO} from '../../packages/smodule-current-order/src/order/server';
import {storeIdOf} from './assortment';
import {lineSum} from './cart-lines';
import type {Cart, CartLine} from './carts';
import {type Asked, productAnswerOf} from './products';
import {findRetailer} from './retailers';
import type {Shelves} from './shelves';
import {findStore} from './stores';

const GRAMS_IN_KILOGRAM = 1000;

/** Orders number their lines, where the cart service has an uuid for each. */
export const lineIdOf = ({uuid}: CartLine): number =>
  Number.parseInt(uuid.replaceAll('-', '').slice(0, 12), 16);

export const shipmentNumberOf = (cart: Cart, storeId: number): string => `${cart.number}-${storeId}`;

/** "C123456789012-101" */
export const readShipmentNumber = (shipmentNumber: string): {number: string; storeId: number} => {
  const [number = '', storeId] = shipmentNumber.split('-');
  return {number, storeId: Number(storeId)};
};

const selectedOptionsOf = (line: CartLine, shelves: Shelves): LineItemDTO['selectedOptions'] =>
  (shelves.find(line.offerId)?.goods.options ?? []).flatMap(({id, title, items}) => {
    const chosen = items.filter(({sku}) =>
      line.options.some(({optionGroupId, productSku}) => optionGroupId === id && productSku === sku),
    );
    return chosen.length === 0
      ? []
      : {id, title, items: chosen.map(({name, sku, price}) => ({name, sku, price: price / 100}))};
  });

/** Nothing for goods that no shelf has ever held. */
export const lineItemOf = (line: CartLine, shelves: Shelves, asked: Asked): LineItemDTO | undefined => {
  const offer = shelves.find(line.offerId);
  if (!offer) return undefined;
  const {goods, price, oldPrice} = offer;
  const quantity = goods.sale === 'weight' ? (line.packs * goods.grams) / GRAMS_IN_KILOGRAM : line.packs;
  return {
    id: lineIdOf(line),
    uuid: line.uuid,
    product: productAnswerOf(offer, asked),
    selectedOptions: selectedOptionsOf(line, shelves),
    packs: line.packs,
    quantity,
    unitQuantity: quantity,
    total: lineSum(offer, line) / 100,
    discount: ((oldPrice ?? price) - price) / 100,
  };
};

const addressOf = ({address}: Cart): CurrentOrderDTO['address'] =>
  address && {
    ...address,
    fullAddress: [address.city, address.street, address.building].filter(Boolean).join(', '),
    phone: null,
  };

/**
 * A cart as the older engine knows it: one order with a shipment for each store of which there is something in it. A
 * checkout is for some of them, and goes their way.
 */
export const orderOf = (
  cart: Cart,
  shelves: Shelves,
  asked: Asked,
  toCheckOut: readonly number[] = [],
): CurrentOrderDTO => {
  const storeIds = [...new Set(cart.lines.map(({offerId}) => storeIdOf(offerId)))];
  const shipments = storeIds.flatMap(storeId => {
    const retailer = findRetailer(findStore(storeId)?.retailerId ?? 0);
    if (!retailer) return [];
    const {id, slug, name, vertical} = retailer;
    return {
      number: shipmentNumberOf(cart, storeId),
      storeId,
      retailer: {id, slug, name},
      vertical,
      state: 'pending',
      checkout: toCheckOut.includes(storeId),
      alerts: [],
      lineItems: cart.lines
        .filter(({offerId}) => storeIdOf(offerId) === storeId)
        .flatMap(line => lineItemOf(line, shelves, asked) ?? []),
    };
  });
  const kopecks = shipments
    .flatMap(({lineItems}) => lineItems)
    .reduce((sum, {total}) => sum + Math.round(total * 100), 0);
  const kinds = [...cart.stores]
    .filter(([storeId]) => toCheckOut.length === 0 || toCheckOut.includes(storeId))
    .map(([, kind]) => kind);
  return {
    number: cart.number,
    uuid: cart.uuid,
    address: addressOf(cart),
    shippingMethodKind: kinds.length > 0 && kinds.every(kind => kind === 'PICKUP') ? 'pickup' : 'by_courier',
    total: kopecks / 100,
    promotionCodes: [],
    company: null,
    varaZizirTotal: null,
    shipments,
  };
};
