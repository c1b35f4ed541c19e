import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {RecommendationBlocksState} from '@lmco/fmodule-recommendations';
import type {SeenRecommendations} from '@lmco/fmodule-recommendations-all';
import type {Product} from '@lmco/smodule-products';

/** A product of the recommendations list, with its quantity in the cart. */
export type RecsProduct = Product & {
  readonly lineItem?: {readonly packs: number; readonly total?: number | undefined} | undefined;
  readonly isLike?: boolean | undefined;
};

export type PressedProduct = {
  readonly product: RecsProduct;
  /** Position in the list, from 0. */
  readonly index: number;
};

export const recsMsgs = m.messages({
  ON_LIKE_PRODUCT_RECS: m.payload<PressedProduct>(),
  REMOVE_PRODUCT_RECS: m.payload<PressedProduct>(),
  ON_PRESS_PRODUCT_RECS: m.payload<PressedProduct>(),
  ADD_PRODUCT_RECS: m.payload<PressedProduct>(),
  REFRESH_RECS_PRODUCTS: m.payload('void'),
  /** The recommended shelves have started. They come before the list of all recommendations. */
  SPAWN_RECS_MODULE: m.payload<SpawnAnswer>(),
  LOADED_RECS_BLOCK: m.payload<RecommendationBlocksState>(),
  LOAD_MORE_RECS: m.payload('void'),
  /** Passes the visible products on to the recommendations list. */
  ON_VIEW_PRODUCT_RECS: m.payload<SeenRecommendations>(),
  SPAWN_RECS_ALL_MODULE: m.payload<SpawnAnswer>(),
  UPDATE_RECS_ALL_MODULE: m.payload<{readonly products: readonly RecsProduct[]}>(),
});
export type RecsMsg = MessageOf<typeof recsMsgs>;

const types: ReadonlySet<string> = new Set(Object.values(recsMsgs).map(({type}) => type));

export const checkIsRecsMsg = (msg: {readonly type: string}): msg is RecsMsg => types.has(msg.type);
