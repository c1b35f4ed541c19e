import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {pluralNoun} from '@lmco/core-utils';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {NumberFormatter} from '@lmco/utils-formatters';
import {SUPPORTED_SCREENS} from './routes';
import type {Data} from './state';
import {t} from './texts';

type Amounts = ReturnType<typeof CartService.getCurrentCartPricesData>;

/** Returns the same data from the current order, which is the cart while the cart service is off. */
export const getShipmentsData = (env: Pick<Env, 'state'>, storeId: number | null): Amounts => {
  const filled = (getCurrentOrderFromEnv(env)?.shipments ?? []).filter(({lineItems}) => lineItems.length > 0);
  const totals = filled.map(({lineItems}) => lineItems.reduce((sum, {total}) => sum + total, 0));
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

/** Whether the cart button is visible. It appears as soon as the cart has products of any store. */
export const getIsCartVisible = ({
  currentRouteName = '',
  hiddenInRouteStateMap,
  activeCartsCount,
}: Shown): boolean =>
  activeCartsCount > 0 &&
  SUPPORTED_SCREENS.includes(currentRouteName) &&
  hiddenInRouteStateMap[currentRouteName] !== true;

/** Formats a total like the cart itself: two digits for kopecks, and none for whole roubles. */
const formatTotal = (total: number): string => {
  const kopecks = Math.round(total * 100);
  const digits = kopecks % 100 === 0 ? 0 : 2;
  return NumberFormatter.format(kopecks / 100, {
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
  });
};

/**
 * Returns the total of the store's products. On a screen with many stores, or if the chosen one has nothing
 * in the cart, returns the number of carts.
 */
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
