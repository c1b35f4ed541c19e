import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {ProductsShelf} from './state';

export type CardPress = {
  readonly product: Product;
  readonly shelf: ProductsShelf;
  /** Position on the shelf, from 0. */
  readonly index: number;
};

export const msgs = m.messages({
  VIEW_ALL_PRODUCTS_PRESSED: m.payload<ProductsShelf>(),
  PRODUCT_CARD_PRESSED: m.payload<CardPress>(),
  SHELF_RENDERED: m.payload<{readonly shelf: ProductsShelf; readonly index: number}>(),
  ADD_ONE_PRODUCT_PRESSED: m.payload<CardPress>(),
  /** The customer agrees to a delivery instead of pickup. */
  ADD_CONFIRMED: m.payload<CardPress>(),
  REMOVE_ONE_PRODUCT_PRESSED: m.payload<CardPress>(),
});
export type Msg = MessageOf<typeof msgs>;

export const {
  VIEW_ALL_PRODUCTS_PRESSED: makeViewAllProductsPressedMsg,
  PRODUCT_CARD_PRESSED: makeProductCardPressedMsg,
  SHELF_RENDERED: makeShelfRenderedMsg,
  ADD_ONE_PRODUCT_PRESSED: makeAddOneProductPressedMsg,
  REMOVE_ONE_PRODUCT_PRESSED: makeRemoveOneProductPressedMsg,
} = msgs;
