/** Bottom sheet with the sort orders of a product list. */
export const MODAL_PRODUCTS_LIST_SORT = 'ModalProductsListSort';

export type SortFlags = {readonly productsListInstanceId: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_PRODUCTS_LIST_SORT]: {readonly flags: SortFlags};
  }
}
