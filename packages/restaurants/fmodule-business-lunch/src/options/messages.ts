import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ProductAnswer} from '@lmco/fmodule-product-screen';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {SelectedOption} from '@lmco/smodule-products';
import type {BatchResponse} from '../batch/add';
import type {CartServiceAnswer} from '../batch/effects';

export type OptionChoice = {readonly itemId: string; readonly selectedOption: SelectedOption};

export const msgs = m.messages({
  /** Contains the ID of the dish that was requested. */
  productResponse: m.payload<HttpAnswer<ProductAnswer, number>>(),
  reload: m.payload('void'),
  backPress: m.payload('void'),
  selectOption: m.payload<OptionChoice>(),
  addToCart: m.payload('void'),
  productsAdded: m.payload<BatchResponse>(),
  productsAddedByCartService: m.payload<CartServiceAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;
