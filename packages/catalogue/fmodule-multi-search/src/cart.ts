import {CartService, getMarks} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {getCurrentOrderFromEnv, getCurrentOrderLastShipAddress} from '@lmco/smodule-current-order';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {PickupKind} from '@lmco/smodule-products';
import {getPickupKind} from '@lmco/smodule-products';

type StateReader = Pick<Env, 'state'>;

export const MULTIRETAILER_SEARCH_STORES_CATEGORIES_BLACK_LIST: readonly string[] = ['sale_alcohol'];

/** Whether stores of this kind can be searched together. Some kinds are excluded. */
export const isStoreCategoryCodeAvailableForMultiretailerSearch = (
  code: string | null | undefined,
): boolean => Boolean(code) && !MULTIRETAILER_SEARCH_STORES_CATEGORIES_BLACK_LIST.includes(code!);

export const getCartServiceIsEnabledFlag = (): boolean =>
  publicFeatureFlagsApi.getFeatureState(FeatureFlags.IS_CART_SERVICE_ENABLED)[0].enabled ?? false;

/** Returns the current delivery address of the cart. */
export const getCurrentAddressByFlag = ({
  isCartServiceEnnabled,
  env,
}: {
  readonly isCartServiceEnnabled: boolean;
  readonly env: StateReader;
}): ShipAddress | null =>
  isCartServiceEnnabled ? CartService.getCurrentAddress() : getCurrentOrderLastShipAddress(env);

export const getCurrentShippingMethodKindAndAddress = (env: StateReader) =>
  getCartServiceIsEnabledFlag()
    ? {
        shippingAddress: CartService.getCurrentAddress() ?? undefined,
        shippingMethod: CartService.getCurrentShippingMethodKind()?.toLowerCase(),
      }
    : {
        shippingAddress: getCurrentOrderLastShipAddress(env) ?? undefined,
        shippingMethod: getCurrentOrderFromEnv(env)?.shippingMethodKind,
      };

/** Returns the store in the cart for each retailer id. Empty unless the search is for pickup. */
export const getCartRetailerIdsMap = ({
  env,
  isCartServiceEnabled,
  isPickupStoresEnabled,
}: {
  readonly env: StateReader;
  readonly isCartServiceEnabled: boolean;
  readonly isPickupStoresEnabled: boolean;
}): ReadonlyMap<string, string> => {
  if (!isPickupStoresEnabled) return new Map();
  if (isCartServiceEnabled) {
    const clusters = CartService.getCart()?.clusters ?? [];
    return new Map(
      clusters.flatMap(({type, specification: {retailerId, storeId}}) =>
        type === 'BY_STORE_ID' && retailerId && storeId ? [[retailerId, storeId]] : [],
      ),
    );
  }
  const shipments = getCurrentOrderFromEnv(env)?.shipments ?? [];
  return new Map(shipments.map(({retailer, store}) => [String(retailer.id), String(store?.id ?? '')]));
};

/** Returns which kind of products in a store's pickup cart couriers can't deliver, if there are any. */
export const findPickupOnlyKind = (storeId: string): PickupKind | undefined => {
  if (CartService.getShippingMethodKindOf(storeId) !== 'PICKUP') return undefined;
  const items = CartService.getExtendedCartLegacy()?.cart.items ?? [];
  return getPickupKind(
    items.flatMap(({storeId: id, product}) => (id === storeId && product ? getMarks(product) : [])),
  );
};
