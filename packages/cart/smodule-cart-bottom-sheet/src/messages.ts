import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';

/** A request from a screen that has something else at the bottom. */
export type VisibilityRequest = {readonly routeName: string; readonly isVisible: boolean};

// Other modules know these names, so the misspelled one stays.
export const msgs = m.messages({
  STORE_SHANGED: m.payload<unknown>(),
  ORDER_CHANGED: m.payload<unknown>(),
  CART_PRESSED: m.payload('void'),
  ROUTE_CHANGED: m.payload('void'),
  CHANGE_SHEET_VISIBILITY_IN_ROUTE: m.payload<VisibilityRequest>(),
  CHANGE_TABBAR_VISIBILITY: m.payload<{readonly isVisible: boolean; readonly height: number}>(),
  PRICE_CHANGED: m.payload('void'),
  /** A screen shows its own bar at the bottom, or hides it. */
  PAGE_BAR_CHANGED: m.payload<{readonly routeName: string; readonly height: number}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const cartPressedMsg = msgs.CART_PRESSED;
export const routeChangedMsg = msgs.ROUTE_CHANGED;
export const makeChangeSheetVisibilityInRoute = msgs.CHANGE_SHEET_VISIBILITY_IN_ROUTE;
export const makeChangeTabbarVisibilityMsg = (isVisible: boolean, height: number) =>
  msgs.CHANGE_TABBAR_VISIBILITY({isVisible, height});
export const makePriceChangedMsg = msgs.PRICE_CHANGED;

export const effectMsgs = e.effects(
  {
    /** New subscriptions replace the previous ones. */
    subscribeToTotalPrice: e.payload<{readonly storeId: number | null}>(),
    unsubscribe: e.payload('void'),
    subscribeToRoute: e.payload('void'),
  },
  'smodule-cart-bottom-sheet/effects',
);
