import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {pluralNoun} from '@lmco/core-utils';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {NumberFormatter} from '@lmco/utils-formatters';
import {SUPPORTED_SCREENS} from './routes';
import type {Data} from './state';
import {t} from './texts';

type Amounts = ReturnType<typeof CartService.getCurrentCartPricesData>;

/** The same from the order, which is the cart where the cart service is off. */
export const getShipmentsData = (env: Pick<Env, 'state'>, storeId: number | null): Amounts => {
  const filled = (getCurrentOrderFromEnv(env)?.shipments ?? []).filter(({lineItems}) => lineItems.length > 0);
  const totals = filled.map(({lineItems}) => lineItems.reduce((sum, {total}) => sum + (total ?? 0), 0));
  const active = filled.findIndex(shipment => shipment.storeId === storeId);
  return {
    shipmentsCount: filled.length,
    cartTotal: totals.reduce((sum, total) => sum + total, 0),
    activeCartTotal: totals[active] ?? 0,
    hasItemsInActiveCart: active !== -1,
  };
};

export const readAmounts = (env: Pick<Env, 'state'>, storeId: number | null): Amounts =>
  CartService.isEnabled ? CartService.getCurrentCartPricesData(storeId) : getShipmentsData(env, storeId);

type Shown = Pick<Data, 'currentRouteName' | 'hiddenInRouteStateMap' | 'activeCartsCount'>;

/** There is a way to the cart as soon as anything lies in it, from whichever store. */
export const getIsCartVisible = ({
  currentRouteName = '',
  hiddenInRouteStateMap,
  activeCartsCount,
}: Shown): boolean =>
  activeCartsCount > 0 &&
  SUPPORTED_SCREENS.includes(currentRouteName) &&
  hiddenInRouteStateMap[currentRouteName] !== true;

/** As the cart itself writes it: kopecks have two digits, and whole sums none. */
const formatTotal = (total: number): string => {
  const kopecks = Math.round(total * 100);
  const digits = kopecks % 100 === 0 ? 0 : 2;
  return NumberFormatter.format(kopecks / 100, {
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
  });
};

/** In a shop what its goods cost; among many shops, or where the chosen one has none, how many have some. */
export const getButtonLabel = (total: number, cartsCount: number, isForAllCarts: boolean): string => {
  if (!isForAllCarts && total > 0) return `${formatTotal(total)}\u00a0${t('rublesSign')}`;
  const noun = pluralNoun({
    amount: cartsCount,
    one: t('carts.one'),
    few: t('carts.two'),
    many: t('carts.some'),
  });
  return `${cartsCount}\u00a0${noun}`;
};
