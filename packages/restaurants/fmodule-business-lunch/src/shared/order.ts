import type {CartAddress, DeliveryAddress} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv, getLastShippingAddress as getOrderAddress} from '@lmco/smodule-current-order';
import type {NavigationRoute} from '@lmco/smodule-navigation';
import {getScreenName, homeTabsName, storeScreenName} from '@lmco/smodule-navigation';

/** ID of the cart that can contain whole combos. Throws if there is none. */
export const getCartUuid = (env: Pick<Env, 'state'>): string => {
  const order = getCurrentOrderFromEnv(env);
  if (!order?.isFromCartService || !order.uuid) throw new Error('business lunch cartUuid undefined');
  return order.uuid;
};

/** Delivery address of the lunch, or `null` if it isn't known. */
export const getLastShippingAddress = (
  env: Pick<Env, 'state'>,
  isCartServiceEnabled: boolean,
): CartAddress | DeliveryAddress | null =>
  isCartServiceEnabled ? CartService.getCurrentAddress() : getOrderAddress(env);

/** Coordinates as the server expects them. Empty if the address isn't known. */
export const getCoordinates = (
  env: Pick<Env, 'state'>,
  isCartServiceEnabled: boolean,
): {readonly lon?: number; readonly lat?: number} => {
  const address = getLastShippingAddress(env, isCartServiceEnabled);
  return address ? {lon: address.lon, lat: address.lat} : {};
};

const BASE_SCREEN_NAMES: readonly string[] = [
  storeScreenName,
  homeTabsName,
  getScreenName('RESTAURANTS_LIST'),
];

/**
 * The main screen and the list of restaurants, if the customer came through them. They stay below all screens
 * of the combos.
 */
export const getBaseRoutes = ({
  navigationRootState: root,
}: Pick<Env, 'navigationRootState'>): NavigationRoute[] => {
  const end = root?.routes.findIndex(({name}) => !BASE_SCREEN_NAMES.includes(name)) ?? 0;
  const base = root?.routes.slice(0, end < 0 ? undefined : end) ?? [];
  if (base.length === 0) return [{name: storeScreenName}];
  return base.map(
    ({name, params, key, state}) => ({name, params, key, ...(state && {state})}) as NavigationRoute,
  );
};
