export const CART_STOCK_CHANGES_SCREEN = 'CART_STOCK_CHANGES_SCREEN';

export type StockChangesFlags = {readonly clusterId: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CART_STOCK_CHANGES_SCREEN]: StockChangesFlags & {readonly screenTestID?: string};
  }
}
