import {CartService} from '@lmco/cart-service';
import type {Effects, Env} from '@lmco/core-runtime';
import {none, stringifyJSON} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {EShippingMethodKind} from '@lmco/core-utils';
import {
  getLastShippingAddress as getAddressOfCart,
  getCurrentOrderFromEnv,
} from '@lmco/smodule-current-order';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import type {Product} from '@lmco/smodule-products';
import {msgs} from '../screen/messages';
import {AlternativesHttpSchema} from './server';

type StateEnv = Pick<Env, 'state'>;

const TENANT = 'lumeco';
const GROCERY = 'grocery';

/** The delivery method of the cart, for both implementations of the cart. */
export const getShippingMethodKind = (isCartServiceEnabled: boolean, env: StateEnv): string =>
  (isCartServiceEnabled
    ? CartService.getCurrentShippingMethodKind()?.toLowerCase()
    : getCurrentOrderFromEnv(env)?.shippingMethodKind) ?? EShippingMethodKind.COURIER;

export const getLastShippingAddress = (env: StateEnv): ShipAddress | null => getAddressOfCart(env);

const makeInvoker = (moduleId: string) => ({moduleId, resultMsg: msgs.RECEIVE_ALTERNATIVE_PRICES.type});

/**
 * Requests a few offers of other stores for the product screen. Pickup orders and prescription drugs stay in
 * their store.
 */
export const getAlternativePricesEffect = (
  env: Pick<Env, 'id' | 'state'>,
  product: Product,
  enabled: boolean,
  isCartServiceEnabled: boolean,
): Effects => {
  const isPickup = getShippingMethodKind(isCartServiceEnabled, env) === EShippingMethodKind.PICKUP;
  if (!enabled || product.isPrescriptionDrug || isPickup) return none();
  const address = getLastShippingAddress(env);
  const item = {
    cartStoreIds: isCartServiceEnabled
      ? [...CartService.getStoreInfoMap().keys()].map(String)
      : getCurrentOrderFromEnv(env)?.shipments.map(({storeId}) => String(storeId)),
    tenantId: TENANT,
    vertical: product.vertical?.toUpperCase(),
    productCard: {
      offerId: product.id,
      retailerSku: product.retailerSku,
      productSku: String(product.sku),
      storeId: product.storeId,
    },
    shippingLocation: {lat: address?.lat || 0, lon: address?.lon || 0},
  };
  return publicHttpApi.post({
    path: Paths.alternativePrices.alternativePrices(),
    body: stringifyJSON({item}),
    schema: AlternativesHttpSchema,
    invoker: makeInvoker(env.id),
    extra: {isAlternativePricesModal: false},
  });
};

/**
 * Requests all offers for the bottom sheet. An unfinished request is cancelled, because it would hold up the
 * next one.
 */
export const getAllOffersEffect = (
  {id}: Pick<Env, 'id'>,
  {sku, vertical}: Product,
  {lat, lon}: ShipAddress,
): Effects => [
  publicHttpApi.abort(id),
  publicHttpApi.get({
    path: Paths.alternativePrices.alternativeOffers(lat, lon, sku, (vertical ?? GROCERY).toUpperCase()),
    schema: AlternativesHttpSchema,
    requestId: id,
    invoker: makeInvoker(id),
    extra: {isAlternativePricesModal: true},
  }),
];
