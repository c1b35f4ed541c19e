import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {ProductAnswer, ProductViewMsg} from '@lmco/fmodule-product-screen';
import type {HttpAnswer} from '@lmco/smodule-http';

export const msgs = m.messages({
  dishLoaded: m.payload<HttpAnswer<ProductAnswer>>(),
  cartChanged: m.payload('void'),
  tapRetry: m.payload('void'),
  /** By the names of the items. */
  keptChoiceFound: m.payload<readonly string[]>(),
});
/** The page's controls speak as those of every dish. */
export type Msg = MessageOf<typeof msgs> | ProductViewMsg;

export const effectMsgs = e.effects(
  {
    /** Tells the asking instance of every change of the cart, until it ends. */
    subscribeToCart: e.payload<{readonly msgType: string}>(),
  },
  '@lmco/bundle-restaurants/product-details',
);
