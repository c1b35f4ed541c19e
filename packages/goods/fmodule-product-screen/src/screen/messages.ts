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

/** The result of loading. Don't correct the spelling of `isSuccessfull`: it is part of the interface. */
export type LoadResult = {
  readonly isSuccessfull: boolean;
  readonly productId: number | string;
  readonly instanceID: string;
  readonly error?: unknown;
};

export type LoadSubscriber = {readonly moduleId: string; readonly resultMsg: AnswerType<LoadResult>};

/** Whether the photos are viewed on the screen or in full screen. */
export type ImageViewOption = 'card' | 'fullscreen';

export type ImageViewed = {
  /** Counted from 0. */
  readonly imageIndex: number;
  readonly productImages: readonly ProductImage[];
  readonly viewOption: ImageViewOption;
};

/** Empty for the product of the screen itself. */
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
  /** The retailer's stores that deliver to the customer. The extra data is the product. */
  deliveringStoresReceived: m.payload<HttpAnswer<StoresAnswer, Product>>(),
  productRendered: m.payload<{readonly extra: Product}>(),
  refresh: m.payload('void'),
  /** The visible data may be outdated, so it is loaded again. */
  renew: m.payload('void'),

  // Presses on the screen, and parts of it that became visible.
  handleDeeplink: m.payload<{readonly url: string}>(),
  onNamePress: m.payload('void'),
  /** Opens the reviews. */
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

  // Leaving the screen.
  goBack: m.payload('void'),
  onClosePress: m.payload('void'),
  resetPreReplacement: m.payload('void'),
  choosePreReplacement: m.payload('void'),

  // Similar products, which have their own module instances.
  onAddRecommendationPress: m.payload<PressedRecommendation>(),
  onRemoveRecommendationPress: m.payload<PressedRecommendation>(),
  onOpenRecommendationPress: m.payload<PressedRecommendation>(),
  onViewRecommendation: m.payload<SeenRecommendations>(),
  onHandleRecBlockViewed: m.payload('void'),
  blockRecommendationsSpawned: m.payload<SpawnAnswer>(),
  allRecommendationsSpawned: m.payload<SpawnAnswer>(),
  RECOMMENDATIONS_LOADED: m.payload<RecommendationsAllState>(),
  similarPressed: m.payload('void'),

  // Sent by other modules.
  adultStateUpdated: m.payload('void'),
  storeLabelsCodesReceived: m.payload<{readonly storeLabelsCodes?: readonly string[]}>(),
  bnplPaymentScheduleSpawned: m.payload<SpawnAnswer>(),
  BNPL_PAYMENT_SCHEDULE_ANALYTICS_PARAMS_LOADED: m.payload<OfferAnalytics>(),
  feedbackSpawned: m.payload<SpawnAnswer>(),
  canPostFeedbackReceived: m.payload<CanPostFeedback>(),
  badgesSpawned: m.payload<SpawnAnswer>(),
  badgesFinishLoading: m.payload<{readonly state: BadgesData}>(),

  // The same product in other stores. Don't correct the spelling of these types: it is part of the interface.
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

/** Don't correct the spelling: it is part of the interface. */
export const makehandleDeeplinkMsg = msgs.handleDeeplink;
