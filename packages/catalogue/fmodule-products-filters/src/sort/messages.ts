import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ProductsListState} from '@lmco/fmodule-products-list';

export const msgs = m.messages({
  APPLY_SORT: m.payload<{readonly key: string}>(),
  CLOSE_MODAL: m.payload('void'),
  /** The list has changed. Carries its new state. */
  UPDATE_PRODUCTS_STATE: m.payload<ProductsListState>(),
  PRODUCT_SORT_INITIATED: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const MsgType = {
  APPLY_SORT: msgs.APPLY_SORT.type,
  CLOSE_MODAL: msgs.CLOSE_MODAL.type,
  UPDATE_PRODUCTS_STATE: msgs.UPDATE_PRODUCTS_STATE.type,
  PRODUCT_SORT_INITIATED: msgs.PRODUCT_SORT_INITIATED.type,
} as const;

export const makeApplySort = msgs.APPLY_SORT;
export const makeCloseModal = msgs.CLOSE_MODAL();
