import {multiModule} from '@lmco/core-runtime';
import type {ECartSource} from '@lmco/smodule-analytics';
import {EScreens} from '@lmco/smodule-navigation';
import type {Msg} from './screen/messages';
import type {CartState} from './screen/state';
import type {TabMsg} from './tab/messages';
import type {TabState} from './tab/state';

export const CART_SCREEN_NAME = EScreens.CART_SCREEN;

export const CartScreenNames = {
  CART_STACK: EScreens.CART_STACK,
  CART_SCREEN_NAME,
  RESTAURANT_PRODUCT_SCREEN: 'RestaurantProductScreen',
  SEARCH_SCREEN: 'SearchScreen',
} as const;

export type CartFlags = {
  /** The tab of this store opens first. */
  readonly preselectedStoreId?: number | undefined;
  readonly analyticsSource?: ECartSource | undefined;
  /** Whether the customer puts the order together product by product, from whichever store has them. */
  readonly isProductCentric?: boolean | undefined;
};

export type CartParams = {
  readonly flags?: CartFlags | undefined;
  /** The store of the selected tab, which opens again after a reload. */
  readonly storeId?: number | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly CartScreen: CartParams;
  }
}

/** The cart screen, with a tab for each store. */
export const cartScreen = multiModule<Msg, CartState, CartFlags | undefined>('bundle-cart-cart-service-cart');
export const definitionId = cartScreen.moduleId;

export type TabFlags = {
  /** Id of the store's part of the cart. */
  readonly clusterId: string;
  /** The cart screen that contains the tab. */
  readonly cartInstanceId: string;
  readonly storeId: number;
  readonly retailerId: number;
};

/** One tab of the cart screen. */
export const cartTab = multiModule<TabMsg, TabState, TabFlags>('bundle-cart-cart-service-cart/tab');
