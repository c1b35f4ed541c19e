import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {RecommendationBlocksState} from '@lmco/fmodule-recommendations';
import type {RecsData} from './ids';

export const msgs = m.messages({
  /** The customer wants none of it. */
  receiveCloseRecsEvent: m.payload('void'),
  /** Another product was added. Once there is something to show for it, `resultMsg` goes to the list. */
  setRecsData: m.payload<{readonly data: RecsData; readonly resultMsg: string}>(),
  /** Packs have changed in the older cart; */
  lineItemsReceived: m.payload<unknown>(),
  /** and in the cart service's. */
  cartItemsReceived: m.payload('void'),
  /** Nothing more is offered in this category. */
  setStopTaxonId: m.payload<RecsData['taxonId']>(),
  dispose: m.payload('void'),

  recsSpawned: m.payload<SpawnAnswer<string>>(),
  recsLoaded: m.payload<RecommendationBlocksState>(),
});
export type Msg = MessageOf<typeof msgs>;

export const cartEffectMsgs = e.effects(
  {
    /** Tells the asking instance of every change of the cart, by a message of this type. */
    subscribeToItemsChangedEvent: e.payload<{readonly msgType: string}>(),
  },
  'fmodule-complementary-recs/effects',
);
