import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoreSelection} from '@lmco/smodule-chosen-store';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BatchResponse} from '../batch/add';
import type {CartServiceAnswer} from '../batch/effects';
import type {ComboItem, Dish, DishSet, DishType} from '../shared/records';

/** Puts the item into this position of the combo. */
export type DishChange = {readonly index: number; readonly item: ComboItem};

export const msgs = m.messages({
  handleDishListResponse: m.payload<HttpAnswer<readonly DishSet[]>>(),
  reload: m.payload('void'),
  backPress: m.payload('void'),
  addMoreExpand: m.payload('void'),
  addMore: m.payload<DishType>(),
  addMoreCombo: m.payload('void'),
  changeDish: m.payload<DishChange>(),
  deleteDish: m.payload('void'),
  changeDishType: m.payload<{readonly dishType: DishType}>(),
  openMenu: m.payload<number>(),
  closeMenu: m.payload('void'),
  dishViewed: m.payload<Dish>(),
  cartButtonPress: m.payload('void'),
  storeChosen: m.payload<StoreSelection>(),
  productsAdded: m.payload<BatchResponse>(),
  productsAddedByCartService: m.payload<CartServiceAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;
