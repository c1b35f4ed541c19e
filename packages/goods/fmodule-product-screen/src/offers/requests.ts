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

/** How the cart reaches the customer, whichever engine runs it. */
export const getShippingMethodKind = (isCartServiceEnabled: boolean, env: StateEnv): string =>
  (isCartServiceEnabled
    ? CartService.getCurrentShippingMethodKind()?.toLowerCase()
    : getCurrentOrderFromEnv(env)?.shippingMethodKind) ?? EShippingMethodKind.COURIER;

export const getLastShippingAddress = (env: StateEnv): ShipAddress | null => getAddressOfCart(env) ?? null;

const invoke = (moduleId: string) => ({moduleId, resultMsg: msgs.RECEIVE_ALTERNATIVE_PRICES.type});

/** Asks which other shops have it for the page itself. Collected orders and medicine stay with their shop. */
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
      : getCurrentOrderFromEnv(env)?.shipments?.map(({storeId}) => String(storeId)),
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
    invoker: invoke(env.id),
    extra: {isAlternativePricesModal: false},
  });
};

/** Asks for all of them, for the sheet. One that was left hanging would hold up the next. */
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
    invoker: invoke(id),
    extra: {isAlternativePricesModal: true},
  }),
];
