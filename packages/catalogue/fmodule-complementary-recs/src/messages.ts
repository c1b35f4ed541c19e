import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {RecommendationBlocksState} from '@lmco/fmodule-recommendations';
import type {RecsData} from './ids';

export const msgs = m.messages({
  /** The customer has closed the block. */
  receiveCloseRecsEvent: m.payload('void'),
  /** Another product was added. When its recommendations are ready, `resultMsg` is sent to the list. */
  setRecsData: m.payload<{readonly data: RecsData; readonly resultMsg: string}>(),
  /** Quantities have changed in the old cart. */
  lineItemsReceived: m.payload<unknown>(),
  /** Quantities have changed in the cart of the cart service. */
  cartItemsReceived: m.payload('void'),
  /** Stops recommendations in this category. */
  setStopTaxonId: m.payload<RecsData['taxonId']>(),
  dispose: m.payload('void'),

  recsSpawned: m.payload<SpawnAnswer<string>>(),
  recsLoaded: m.payload<RecommendationBlocksState>(),
});
export type Msg = MessageOf<typeof msgs>;

export const cartEffectMsgs = e.effects(
  {
    /** Sends a message of this type to the calling instance on every change of the cart. */
    subscribeToItemsChangedEvent: e.payload<{readonly msgType: string}>(),
  },
  'fmodule-complementary-recs/effects',
);
