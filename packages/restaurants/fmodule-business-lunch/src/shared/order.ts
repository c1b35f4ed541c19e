import type {CartAddress, DeliveryAddress} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {getCurrentOrderFromEnv, getLastShippingAddress as getOrderAddress} from '@lmco/smodule-current-order';
import type {NavigationRoute} from '@lmco/smodule-navigation';
import {getScreenName, homeTabsName, storeScreenName} from '@lmco/smodule-navigation';

/** The cart that takes whole combos. Without one there is nothing to send. */
export const getCartUuid = (env: Pick<Env, 'state'>): string => {
  const order = getCurrentOrderFromEnv(env);
  if (!order?.isFromCartService || !order.uuid) throw new Error('business lunch cartUuid undefined');
  return order.uuid;
};

/** Where the lunch is to go; null as long as nobody knows. */
export const getLastShippingAddress = (
  env: Pick<Env, 'state'>,
  isCartServiceEnabled: boolean,
): CartAddress | DeliveryAddress | null =>
  isCartServiceEnabled ? CartService.getCurrentAddress() : getOrderAddress(env);

/** As the service asks for them: empty as long as nobody knows. */
export const readCoordinates = (
  env: Pick<Env, 'state'>,
  isCartServiceEnabled: boolean,
): {readonly lon?: number; readonly lat?: number} => {
  const address = getLastShippingAddress(env, isCartServiceEnabled);
  return address ? {lon: address.lon, lat: address.lat} : {};
};

const BASE: readonly string[] = [storeScreenName, homeTabsName, getScreenName('RESTAURANTS_LIST')];

/** The main page and the list of restaurants, as far as the customer came through them: these stay under every combo. */
export const getBaseRoutes = ({
  navigationRootState: root,
}: Pick<Env, 'navigationRootState'>): NavigationRoute[] => {
  const end = root?.routes.findIndex(({name}) => !BASE.includes(name)) ?? 0;
  const base = root?.routes.slice(0, end < 0 ? undefined : end) ?? [];
  if (base.length === 0) return [{name: storeScreenName}];
  return base.map(
    ({name, params, key, state}) => ({name, params, key, ...(state && {state})}) as NavigationRoute,
  );
};
