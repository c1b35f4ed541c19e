import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer, HttpSchema} from '@lmco/smodule-http';
import type {AdsAnswer, FeedbackAnswer} from './server';

/** For whom advertisements are chosen. What is empty isn't said. */
export type AdsParams = {
  readonly placementId: string;
  readonly siteId: string;
  /** As the goods of the cart go now when missing. */
  readonly shippingMethodKind?: 'by_courier' | 'pickup' | undefined;
  readonly userId?: string | null | undefined;
  readonly storeId?: number | string | null | undefined;
  readonly categoryId?: number | string | null | undefined;
  readonly searchQuery?: string | undefined;
  readonly brandPageId?: number | string | undefined;
};

export type AdsRequest<Creative = unknown> = {
  readonly params: AdsParams;
  /** Made by `adsAnswerSchema`; each creative is checked alone. */
  readonly schema: HttpSchema<AdsAnswer<Creative>>;
  readonly invoker: Invoker<HttpAnswer<AdsAnswer<Creative>>>;
  /** An answer of the last minutes will do. */
  readonly useCache?: boolean | undefined;
};

/** What an ads request carries, and brings back with its answer. */
export type Asker = {readonly invoker: Invoker; readonly placementId: string};

export type FeedbackRequest = {readonly id: string; readonly assetId?: string | undefined};

export const msgs = m.messages({
  fetchAds: m.payload<AdsRequest>(),
  adsResponseReceived: m.payload<HttpAnswer<AdsAnswer, Asker>>(),
  placementsFromStorageReceived: m.payload<StoredText>(),
  /** The customer has left: the next one hasn't seen these advertisements. */
  authStateChanged: m.payload('void'),
  fetchFeedback: m.payload<FeedbackRequest>(),
  adsAchievementsFeedbacksDataReceived: m.payload<HttpAnswer<FeedbackAnswer>>(),
});
export type Msg = MessageOf<typeof msgs>;
