import type {AnswerType, MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {OfferAnalytics} from '@lmco/fmodule-payment-schedule';
import type {CanPostFeedback} from '@lmco/fmodule-product-feedback';
import type {
  PressedRecommendation,
  RecommendationsAllState,
  SeenRecommendations,
} from '@lmco/fmodule-recommendations-all';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BadgesData, Product, ProductImage} from '@lmco/smodule-products';
import type {StoresAnswer} from '@lmco/smodule-stores';
import type {AlternativesAnswer} from '../offers/server';
import type {ProductAnswer} from './server';

/** How a load has ended. The first key is spelled so. */
export type LoadResult = {
  readonly isSuccessfull: boolean;
  readonly productId: number | string;
  readonly instanceID: string;
  readonly error?: unknown;
};

export type LoadSubscriber = {readonly moduleId: string; readonly resultMsg: AnswerType<LoadResult>};

/** Whether photos are seen on the page, or one of them fills the screen. */
export type ImageViewOption = 'card' | 'fullscreen';

export type ImageViewed = {
  /** From 0. */
  readonly imageIndex: number;
  readonly productImages: readonly ProductImage[];
  readonly viewOption: ImageViewOption;
};

/** Nothing said means the page's own product. */
export type PlusPress = {readonly otherProduct?: Product; readonly fromSimilar?: boolean};

export type StorePress = {
  readonly product: Product;
  readonly logoUri: string;
  readonly backgroundColor: string;
};

export const msgs = m.messages({
  addSubscriber: m.payload<LoadSubscriber>(),
  removeSubscriber: m.payload<{readonly moduleId: string}>(),
  productReceived: m.payload<HttpAnswer<ProductAnswer>>(),
  /** The shop's store that delivers here; it answers with the product. */
  sellerReceived: m.payload<HttpAnswer<StoresAnswer, Product>>(),
  productDrawn: m.payload<{readonly extra: Product}>(),
  refresh: m.payload('void'),
  /** What shows may be out of date. */
  renew: m.payload('void'),

  // Presses on the page, and what comes into sight there.
  handleDeeplink: m.payload<{readonly url: string}>(),
  onNamePress: m.payload('void'),
  /** Leads to the reviews. */
  onFeedbackPress: m.payload('void'),
  onScreenFocused: m.payload('void'),
  onProductViewed: m.payload('void'),
  onImageViewed: m.payload<ImageViewed>(),
  onFullImageToggled: m.payload<boolean>(),
  onAddPress: m.payload('void'),
  onPlusPress: m.payload<PlusPress>(),
  onMinusPress: m.payload('void'),
  onCustomInputPress: m.payload('void'),
  onExpandProductInfo: m.payload('void'),
  onCollapseProductInfo: m.payload('void'),
  onProductInfoViewed: m.payload<{readonly isClosable: boolean}>(),
  openCartPressed: m.payload('void'),

  // Ways out.
  goBack: m.payload('void'),
  onClosePress: m.payload('void'),
  resetPreReplacement: m.payload('void'),
  choosePreReplacement: m.payload('void'),

  // Similar goods, which run by themselves.
  onAddRecommendationPress: m.payload<PressedRecommendation>(),
  onRemoveRecommendationPress: m.payload<PressedRecommendation>(),
  onOpenRecommendationPress: m.payload<PressedRecommendation>(),
  onViewRecommendation: m.payload<SeenRecommendations>(),
  onHandleRecBlockViewed: m.payload('void'),
  blockRecommendationsSpawned: m.payload<SpawnAnswer>(),
  allRecommendationsSpawned: m.payload<SpawnAnswer>(),
  RECOMMENDATIONS_LOADED: m.payload<RecommendationsAllState>(),
  similarPressed: m.payload('void'),

  // What others tell.
  adultStateUpdated: m.payload('void'),
  storeLabelsCodesReceived: m.payload<{readonly storeLabelsCodes?: readonly string[]}>(),
  bnplPaymentScheduleSpawned: m.payload<SpawnAnswer>(),
  BNPL_PAYMENT_SCHEDULE_ANALYTICS_PARAMS_LOADED: m.payload<OfferAnalytics>(),
  feedbackSpawned: m.payload<SpawnAnswer>(),
  canPostFeedbackReceived: m.payload<CanPostFeedback>(),
  badgesSpawned: m.payload<SpawnAnswer>(),
  badgesFinishLoading: m.payload<{readonly state: BadgesData}>(),

  // The same thing in other shops. Two types are spelled as others know them.
  RECEIVE_ALTERNATIVE_PRICES:
    m.payload<HttpAnswer<AlternativesAnswer, {readonly isAlternativePricesModal: boolean}>>(),
  ON_PLUS_ATELRNATIVE_PRESS: m.payload<Product>(),
  openAlternativePricesPressed: m.payload('void'),
  refreshAlternatives: m.payload('void'),
  onPlusAlternativePress: m.payload<Product>(),
  onMinusAlternativePress: m.payload<Product>(),
  openGoToStorePress: m.payload<StorePress>(),
  onGoToStoreButtonPress: m.payload<{readonly productId: string; readonly needNavigateToStore: boolean}>(),
});
export type Msg = MessageOf<typeof msgs>;

/** Spelled so. */
export const makehandleDeeplinkMsg = msgs.handleDeeplink;
