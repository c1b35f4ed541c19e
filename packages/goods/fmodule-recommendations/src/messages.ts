import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CartItemsUpdate} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import type {RecommendationBlocksAnswer, RecsBlockId} from '@lmco/smodule-recommendations';
import type {Subscriber} from './state';

export type MorePress = {
  readonly blockId: RecsBlockId;
  readonly title: string;
  readonly subtitle?: string | undefined;
};

export const msgs = m.messages({
  receiveRecommendations: m.payload<HttpAnswer<RecommendationBlocksAnswer>>(),
  refreshBlocksRecommendations: m.payload('void'),
  /** The visible blocks may be outdated, so they are loaded again. */
  renew: m.payload('void'),
  /** Opens all products of a block. */
  morePressed: m.payload<MorePress>(),
  plusPressed: m.payload<Product>(),
  minusPressed: m.payload<Product>(),
  productPressed: m.payload<Product>(),

  /**
   * A block became visible. `itemsViewed` then says how many of its products were seen, counted from the
   * first.
   */
  blockViewed: m.payload<RecsBlockId>(),
  itemsViewed: m.payload<{readonly blockId: RecsBlockId; readonly count: number}>(),

  addSubscriber: m.payload<Subscriber>(),
  cartItemsChanged: m.payload<CartItemsUpdate>(),
  badgesSpawned: m.payload<SpawnAnswer>(),
  badgesReceived: m.payload<BadgesUpdate>(),
});
export type Msg = MessageOf<typeof msgs>;

export const {refreshBlocksRecommendations} = msgs;
export const makeMorePressMessage = msgs.morePressed;
export const makeViewBlockRecsMessage = msgs.blockViewed;
export const addSubscriber = (moduleId: string, resultMsg: string) =>
  msgs.addSubscriber({moduleId, resultMsg});
