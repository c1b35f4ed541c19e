import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {asModuleId} from '@lmco/core-runtime';
import {instanceModuleId as adultId} from '@lmco/smodule-adult';
import {instId as orderId} from '@lmco/smodule-current-order';
import {convertDtoToProduct} from '@lmco/smodule-products';
import {expect, it, vi} from 'vitest';
import {isRestrictedItem} from '../packages/cart/bundle-cart-cart-service-cart/src/nodes/item-nodes';
import {toListItems} from '../packages/cart/fmodule-pre-assembled-cart/src/items';
import {msgs as readyCart} from '../packages/cart/fmodule-pre-assembled-cart/src/messages';
import {update as updateReadyCart} from '../packages/cart/fmodule-pre-assembled-cart/src/update';
import {msgs as switcher} from '../packages/cart/fmodule-shipping-type-switcher/src/messages';
import {update as updateSwitcher} from '../packages/cart/fmodule-shipping-type-switcher/src/update';
import {isCollectedOnly} from '../packages/cart/smodule-share-cart/src/shared-cart';
import {getRequiredChecks} from '../packages/goods/smodule-product-operations/src/checks';
import {msgs as repeat} from '../packages/orders/fmodule-order-repeat/src/selection/messages';
import {makeReadyData} from '../packages/orders/fmodule-order-repeat/src/selection/rows';
import {update as updateRepeat} from '../packages/orders/fmodule-order-repeat/src/selection/update';
import type {Offer} from './world/assortment';
import {describeLine} from './world/cart-page';
import {productAnswerOf} from './world/products';
import {isPickupOnly} from './world/restrictions';
import {createShelves} from './world/shelves';
import {stores} from './world/stores';

const responseContext = {service: 'http://shop.test', now: 0};
const shelves = createShelves();
const find = (restriction: Offer['goods']['restriction']): Offer =>
  stores()
    .flatMap(({id}) => shelves.offers(id))
    .find(({goods, left}) => left > 0 && goods.restriction === restriction && goods.options.length === 0)!;

const envWith = (order?: object) => {
  const states = {[adultId]: {isAgeConfirmed: true}, [orderId]: {data: {order}}};
  return {
    id: asModuleId('way'),
    flags: {},
    state: {get: (id: keyof typeof states) => states[id]},
  } as unknown as Env<never>;
};
const isAdded = ([, effects]: readonly [unknown, unknown]) => JSON.stringify(effects).includes('changePacks');

const lineOf = (offer: Offer) => ({
  ...describeLine({options: []}, offer, responseContext),
  uuid: '',
  id: '',
  options: [],
  storeId: String(offer.storeId),
  retailerSku: offer.retailerSku,
  offerId: String(offer.id),
  packs: 1,
  active: true,
});

/** For each way to add goods to a cart with delivery: whether it accepts this product. */
const acceptsByWay: Readonly<Record<string, (offer: Offer) => boolean>> = {
  'the plus button of a product': offer => {
    const needs = getRequiredChecks(convertDtoToProduct(productAnswerOf(offer, responseContext)), 1, 0);
    return !needs.alcoholPickup && !needs.prescriptionPickup;
  },
  'the cart screen': offer => !isRestrictedItem(lineOf(offer)),
  'a shared cart': offer => !isCollectedOnly(lineOf(offer)),
  'a ready-made cart': offer => {
    const listItems = toListItems({
      data: {products: [{...productAnswerOf(offer, responseContext), packs: 1}]},
    });
    const state = {type: 'READY', isCartServiceEnabled: true, data: {listItems}} as never;
    return isAdded(updateReadyCart(readyCart.handleAddToCartPress(), state, envWith()));
  },
  'a repeated order': offer => {
    const store = {id: String(offer.storeId), retailer: {id: '1'}};
    const itemsToRepeat = [{product: productAnswerOf(offer, responseContext), packs: 1, selectedOptions: []}];
    const data = makeReadyData({orderNumber: '', shipmentNumber: '', store, itemsToRepeat});
    const state = {type: 'READY', data, analyticsParams: {}, renderedKeys: []} as never;
    return isAdded(updateRepeat(repeat.handleAddToCartPress(), state, envWith()));
  },
  'the switch to delivery': offer => {
    const product = convertDtoToProduct(productAnswerOf(offer, responseContext));
    const order = {shippingMethodKind: 'pickup', shipments: [{storeId: 1, lineItems: [{product}]}]};
    const press = switcher.DELIVERY_PRESSED({source: 'cart', currentShipmentStoreId: 1} as never);
    return !JSON.stringify(updateSwitcher(press, {}, envWith(order))).includes('только в');
  },
};

it.each([null, 'energy', 'adult', 'alcohol', 'tobacco', 'prescription'] as const)(
  'every way to add goods knows, like the local service, whether a courier can deliver them: %s',
  restriction => {
    vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
    vi.spyOn(CartService, 'getShippingMethodKindOf').mockReturnValue('BY_COURIER');
    const offer = find(restriction);
    const canBeDelivered = !isPickupOnly(offer.goods);
    const found = Object.entries(acceptsByWay).map(([way, letsThrough]) => [way, letsThrough(offer)]);
    expect(found).toEqual(Object.keys(acceptsByWay).map(way => [way, canBeDelivered]));
  },
);
