import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {ProductAnswer, ProductViewMsg} from '@lmco/fmodule-product-screen';
import type {HttpAnswer} from '@lmco/smodule-http';

export const msgs = m.messages({
  dishLoaded: m.payload<HttpAnswer<ProductAnswer>>(),
  cartChanged: m.payload('void'),
  tapRetry: m.payload('void'),
  /** Keys of the items that were selected before a reload. */
  storedChoiceRead: m.payload<readonly string[]>(),
});
/** The controls of this screen send the same messages as on every product screen. */
export type Msg = MessageOf<typeof msgs> | ProductViewMsg;

export const effectMsgs = e.effects(
  {
    /** Notifies the instance of every change of the cart, until it ends. */
    subscribeToCart: e.payload<{readonly msgType: string}>(),
  },
  '@lmco/bundle-restaurants/product-details',
);
