import type {ItemChange} from '@lmco/cart-service';
import type {AnswerType, Env} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export type ExtendedCartNews = {readonly productId: string; readonly isError: boolean};
export type LocalItemsNews = {readonly itemSelector: readonly ItemChange[]};

export const cartEffectMsgs = e.effects(
  {
    /** Reads the whole cart anew, once the service has everything that the customer has changed. Answers once. */
    makeFetchExtendedCart: e.payload<{
      readonly productId: string;
      readonly env: Pick<Env, 'id'>;
      readonly resultMsg: AnswerType<ExtendedCartNews>;
    }>(),
    /** Tells of every change of packs, from the press on. */
    subscribeToLocalItemsUpdated: e.payload<{readonly resultMsg: AnswerType<LocalItemsNews>}>(),
  },
  'fmodule-retailer-product-modal/effects',
);
