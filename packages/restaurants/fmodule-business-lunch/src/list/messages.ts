import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {ShipAddress} from '@lmco/core-utils';
import type {StoreSelection} from '@lmco/smodule-chosen-store';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BatchResponse} from '../batch/add';
import type {CartServiceAnswer} from '../batch/effects';
import type {AnotherComboAnswer, BusinessLunch} from '../shared/records';
import type {ComboListAnswer, FiltersAnswer} from './server';
import type {ComboFilter} from './state';

export const msgs = m.messages({
  backPress: m.payload('void'),
  refresh: m.payload('void'),
  refreshOne: m.payload<BusinessLunch>(),
  loadMore: m.payload('void'),
  /** Repeats the request, or removes the filters if no combo matches them. */
  reload: m.payload('void'),
  resetFilters: m.payload('void'),
  resetFilter: m.payload<ComboFilter>(),
  changeCombo: m.payload<BusinessLunch>(),
  addToCart: m.payload<BusinessLunch>(),
  storeChosen: m.payload<StoreSelection>(),
  productsAdded: m.payload<BatchResponse>(),
  productsAddedByCartService: m.payload<CartServiceAnswer>(),
  showFiltersScreen: m.payload('void'),
  /** Requests the available filters again. */
  loadFilters: m.payload('void'),
  confirmFilters: m.payload('void'),
  amountOfComboChange: m.payload<number>(),
  chooseActiveFilter: m.payload<ComboFilter>(),
  amountOfComboFastFilterPress: m.payload('void'),
  amountOfComboSheetClose: m.payload('void'),
  /** The delivery address has changed. */
  addressChanged: m.payload<ShipAddress | null>(),
  viewedReceived: m.payload<StoredText>(),
  handleItemsReceived: m.payload<HttpAnswer<ComboListAnswer, number>>(),
  /** Contains the ID of the restaurant whose combo is being replaced. */
  handleRefreshOneResponse: m.payload<HttpAnswer<AnotherComboAnswer, number>>(),
  handleFiltersReceived: m.payload<HttpAnswer<FiltersAnswer>>(),
});
export type Msg = MessageOf<typeof msgs>;
