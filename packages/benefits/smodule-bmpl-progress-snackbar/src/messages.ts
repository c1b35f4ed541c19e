import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {BmplProduct} from './state';

export type ProductOperation = {
  readonly product: BmplProduct;
  /** The new number of items in the cart. */
  readonly quantity: number;
  readonly analyticsParams: {readonly source?: string | undefined};
};

/** A line item of the cart that has changed. */
export type LineChange = {
  readonly productId: string;
  readonly lineItemUUID?: string | undefined;
  readonly packsCount: {readonly next: number};
};

export const msgs = m.messages({
  HANDLE_PRODUCT_OPERATION: m.payload<ProductOperation>(),
  HIDE_SNACKBAR: m.payload('void'),
  /** The toast has closed. */
  HANDLE_CLOSING_COMPLETED: m.payload('void'),
  /** The next toast may appear. */
  SHIFT_ITEM: m.payload('void'),
  lineItemsUpdated: m.payload<LineChange>(),
});
export type Msg = MessageOf<typeof msgs>;
