import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const CART_STOCK_CHANGES_SCREEN = 'CART_STOCK_CHANGES_SCREEN';

export type StockChangesFlags = {readonly clusterId: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CART_STOCK_CHANGES_SCREEN]: StockChangesFlags & {readonly screenTestID?: string};
  }
}

export const stockChanges = multiModule<Msg, State, StockChangesFlags>('cart-stock-changes');
