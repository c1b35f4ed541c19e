import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Product} from '@lmco/smodule-products';
import {EFFECTS_PREFIX} from '../ids';
import type {ProductRow} from './rows';
import type {BatchAnswer, RepeatAnswer} from './server';

export const msgs = m.messages({
  productsLoaded: m.payload<HttpAnswer<RepeatAnswer>>(),

  handleSelectOneChange: m.payload<{readonly row: ProductRow; readonly isChecked: boolean}>(),
  handleSelectAllChange: m.payload<boolean>(),
  handlePlusOnePress: m.payload<ProductRow>(),
  handleMinusOnePress: m.payload<ProductRow>(),

  handleAddToCartPress: m.payload('void'),
  ageConfirmed: m.payload<unknown>(),
  ageDeclined: m.payload<unknown>(),
  /** The delivery method of the store is now pickup. */
  pickupChosen: m.payload('void'),
  cartUpdated: m.payload<{readonly isUpdated: boolean; readonly hasRefusals: boolean}>(),
  addingFailed: m.payload<unknown>(),
  batchAnswered: m.payload<HttpAnswer<BatchAnswer>>(),

  /** Nothing from the order is available, so the customer looks for something else in the store. */
  openStore: m.payload('void'),

  trackRepeatOrderModalViewedEvent: m.payload('void'),
  trackProductRenderedEvent: m.payload<ProductRow>(),
});
export type Msg = MessageOf<typeof msgs>;

export type WantedPacks = {readonly product: Product; readonly packs: number};

export const effectMsgs = e.effects(
  {
    changeToPickup: e.payload<{
      readonly storeId: string;
      /** Added to the cart as soon as the delivery method is changed to pickup. */
      readonly wanted: readonly WantedPacks[];
      readonly resultMsg: string;
      readonly failureMsg: string;
    }>(),
    waitForCartUpdate: e.payload<{
      readonly wanted: readonly WantedPacks[];
      readonly resultMsg: string;
      readonly failureMsg: string;
    }>(),
  },
  EFFECTS_PREFIX,
);
