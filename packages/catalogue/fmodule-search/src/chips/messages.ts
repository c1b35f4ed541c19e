import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ProductsListState} from '@lmco/fmodule-products-list';

export const msgs = m.messages({
  productListUpdated: m.payload<ProductsListState>(),
  chipsPressed: m.payload<{readonly index: number}>(),
  sortPressed: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
