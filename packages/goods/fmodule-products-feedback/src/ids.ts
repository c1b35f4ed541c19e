import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** A product that the customer has bought. */
export type RatedProduct = {
  readonly offerId: string | number;
  readonly title?: string | null | undefined;
  readonly image?: string | null | undefined;
  /** The stars that it has from the customer already. */
  readonly score?: number | null | undefined;
  readonly sku: string;
  readonly storeId: number;
};

export type Flags = {
  readonly items: readonly RatedProduct[];
  /** Hears when nothing is left to rate. */
  readonly emptied?: Invoker<undefined> | undefined;
};

/** Goods of the last orders, to be rated in passing; it stands in a list of goods. */
export const productsFeedback = multiModule<Msg, State, Flags>('fmodule-products-feedback');
export const definitionId = productsFeedback.moduleId;

/** What a list keeps free for it. */
export const CHUNK_PRODUCT_FEEDBACK_CAROUSEL_HEIGHT = 150;
