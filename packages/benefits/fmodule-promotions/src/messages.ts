import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PromotionItem, PromotionsPage} from './server';

export const msgs = m.messages({
  UPDATE_SEGMENTS: m.payload<readonly string[]>(),
  RESTART: m.payload('void'),
  LOAD_MORE: m.payload('void'),
  REFRESH: m.payload('void'),
  renew: m.payload('void'),
  RECEIVE_PROMOTIONS: m.payload<HttpAnswer<PromotionsPage>>(),
  /** The delivery address or the delivery method has changed. */
  conditionsChanged: m.payload<unknown>(),

  pressBanner: m.payload<{
    readonly banner: PromotionItem;
    readonly index: number;
    readonly source?: string;
  }>(),
  pressAdvertiser: m.payload<PromotionItem>(),
  bannersSeen: m.payload<readonly PromotionItem[]>(),
  showAll: m.payload<{readonly title: string}>(),
  backPress: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
