import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** A product that the customer has bought. */
export type RatedProduct = {
  readonly offerId: string | number;
  readonly title?: string | null | undefined;
  readonly image?: string | null | undefined;
  /** The rating that the customer has already given. */
  readonly score?: number | null | undefined;
  readonly sku: string;
  readonly storeId: number;
};

export type Flags = {
  readonly items: readonly RatedProduct[];
  /** Receives a message when no products are left to rate. */
  readonly allRated?: Invoker<undefined> | undefined;
};

/** Products of recent orders, which the customer can rate while looking through a list of products. */
export const productsFeedback = multiModule<Msg, State, Flags>('fmodule-products-feedback');
export const definitionId = productsFeedback.moduleId;

/** The height that a product list reserves for the carousel. */
export const CHUNK_PRODUCT_FEEDBACK_CAROUSEL_HEIGHT = 150;
