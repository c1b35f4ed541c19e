import {multiModule} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export {COMPLEMENTARY_RECS_HEIGHT} from '@lmco/smodule-product-list-paginator';

/** What one block is about. */
export type RecsData = {
  /** Of the product that was added: the block stands under its row. */
  readonly productId: string | number;
  /** The column of its card. */
  readonly pointerPosition: 'left' | 'right';
  readonly product: Pick<Product, 'sku' | 'storeId' | 'retailerSku'>;
  /** The category in which that happened. */
  readonly taxonId: string | number;
  /** The list that hears when there is something to place, and when it has to go. */
  readonly listId: string;
};

export type ComplementaryRecsFlags = {readonly recsData: RecsData};

/** What lists see of a block. */
export type ComplementaryRecsPublicState = {
  readonly isReady: boolean;
  readonly recsData: RecsData | null;
};

/** One instance for each list: it moves to the product that was added last. */
export const complementaryRecs = multiModule<
  Msg,
  ComplementaryRecsPublicState,
  ComplementaryRecsFlags,
  State
>('fmodule-complementary-recs');
export const definitionID = complementaryRecs.moduleId;
