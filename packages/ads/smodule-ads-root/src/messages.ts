import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer, HttpSchema} from '@lmco/smodule-http';
import type {AdsAnswer, FeedbackAnswer} from './server';

/** Parameters by which ads are chosen. Empty ones aren't sent. */
export type AdsParams = {
  readonly placementId: string;
  readonly siteId: string;
  /** By default the delivery method of the cart. */
  readonly shippingMethodKind?: 'by_courier' | 'pickup' | undefined;
  readonly userId?: string | null | undefined;
  readonly storeId?: number | string | null | undefined;
  readonly categoryId?: number | string | null | undefined;
  readonly searchQuery?: string | undefined;
  readonly brandPageId?: number | string | undefined;
};

export type AdsRequest<Creative = unknown> = {
  readonly params: AdsParams;
  /** Made by `adsAnswerSchema`, which validates each creative separately. */
  readonly schema: HttpSchema<AdsAnswer<Creative>>;
  readonly invoker: Invoker<HttpAnswer<AdsAnswer<Creative>>>;
  /** Whether a response of the last minutes is fresh enough. */
  readonly useCache?: boolean | undefined;
};

/** Sent along with an ads request, and returned with its response. */
export type AdsCaller = {readonly invoker: Invoker; readonly placementId: string};

export type FeedbackRequest = {readonly id: string; readonly assetId?: string | undefined};

export const msgs = m.messages({
  fetchAds: m.payload<AdsRequest>(),
  adsResponseReceived: m.payload<HttpAnswer<AdsAnswer, AdsCaller>>(),
  placementsFromStorageReceived: m.payload<StoredText>(),
  /** The customer has signed out. The next one hasn't seen these ads. */
  authStateChanged: m.payload('void'),
  fetchFeedback: m.payload<FeedbackRequest>(),
  adsAchievementsFeedbacksDataReceived: m.payload<HttpAnswer<FeedbackAnswer>>(),
});
export type Msg = MessageOf<typeof msgs>;
