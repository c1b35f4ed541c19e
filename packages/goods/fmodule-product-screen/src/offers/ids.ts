export const ALTERNATIVE_PRICES_MODAL = 'ALTERNATIVE_PRICES_MODAL';
export const GO_TO_STORE_MODAL = 'GO_TO_STORE_MODAL';

/** How many other stores the product screen itself shows. */
export const MAX_ALTERNATIVE_ITEMS_COUNT = 3;

type ModalParams = {
  /** The module instance of the product screen below, which keeps running. */
  readonly instanceID: string;
  readonly screenTestID: string;
};

export type GoToStoreParams = ModalParams & {
  readonly productId: string;
  readonly logoUri: string;
  readonly backgroundColor: string;
  readonly retailerName: string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ALTERNATIVE_PRICES_MODAL]: ModalParams;
    readonly [GO_TO_STORE_MODAL]: GoToStoreParams;
  }
}
