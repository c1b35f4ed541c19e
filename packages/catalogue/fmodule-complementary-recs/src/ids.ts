import {multiModule} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export {COMPLEMENTARY_RECS_HEIGHT} from '@lmco/smodule-product-list-paginator';

/** The added product that a block makes recommendations for. */
export type RecsData = {
  /** Id of the added product. The block is placed below its row. */
  readonly productId: string | number;
  /** Column of the product's card. */
  readonly pointerPosition: 'left' | 'right';
  readonly product: Pick<Product, 'sku' | 'storeId' | 'retailerSku'>;
  /** Category in which the product was added. */
  readonly taxonId: string | number;
  /** List that is notified when to place the block, and when to remove it. */
  readonly listId: string;
};

export type ComplementaryRecsFlags = {readonly recsData: RecsData};

/** State of a block as lists see it. */
export type ComplementaryRecsPublicState = {
  readonly isReady: boolean;
  readonly recsData: RecsData | null;
};

/** Each list has one instance. It moves to the product that was added last. */
export const complementaryRecs = multiModule<
  Msg,
  ComplementaryRecsPublicState,
  ComplementaryRecsFlags,
  State
>('fmodule-complementary-recs');
export const definitionID = complementaryRecs.moduleId;
