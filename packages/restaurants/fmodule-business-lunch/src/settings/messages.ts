import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type * as z from '@lmco/core-schema';
import type {StoreSelection} from '@lmco/smodule-chosen-store';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BatchResponse} from '../batch/add';
import type {CartServiceAnswer} from '../batch/effects';
import type {AnotherComboHttpSchema, Combo} from '../shared/records';

type AnotherCombo = z.infer<typeof AnotherComboHttpSchema.shape>;

export const msgs = m.messages({
  backPress: m.payload('void'),
  addMore: m.payload('void'),
  /** These messages contain the position of the combo. */
  change: m.payload<number>(),
  refreshOne: m.payload<number>(),
  openMenu: m.payload<number>(),
  /** Contains the value that `refreshingItems` has for the combo. */
  handleRefreshOneResponse: m.payload<HttpAnswer<AnotherCombo, string>>(),
  /** These messages are about the combo whose menu is open. */
  duplicate: m.payload('void'),
  delete: m.payload('void'),
  closeMenu: m.payload('void'),
  saveCombo: m.payload<{readonly index: number; readonly combo: Combo}>(),
  cartButtonPress: m.payload('void'),
  storeChosen: m.payload<StoreSelection>(),
  productsAdded: m.payload<BatchResponse>(),
  productsAddedByCartService: m.payload<CartServiceAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;
