import type {Effects} from '@lmco/core-runtime';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {Product} from '@lmco/smodule-products';
import {getProductViewedAnalyticParams} from '@lmco/smodule-products';

export type Params = Readonly<Record<string, unknown>> & {
  readonly source?: string;
  readonly sourceType?: string;
};

const GIFT_PARAMS = {giftFlg: 1};

const getStoreParams = ({storeId}: Product) => (storeId ? {storeId} : {});

export const analyticSelectors = {
  getAddOneAnalyticParams: (product: Product, analyticParams: Params, analyticBeforeSendParams: Params) => ({
    analyticParams: {
      ...analyticParams,
      ...GIFT_PARAMS,
      defaultPrice: product.originalPrice,
      isAlcohol: product.isAlcohol,
      isDiscount: product.discount !== 0,
      isPrescription: product.isPrescriptionDrug,
      isReviewed: Boolean(product.scoreDetails?.feedbackCount),
      price: product.price,
      productName: product.name,
      productSku: product.sku,
      ...getStoreParams(product),
    },
    analyticBeforeSendParams: {
      ...GIFT_PARAMS,
      source: analyticBeforeSendParams.source,
      sourceType: analyticBeforeSendParams.sourceType,
      productId: product.id,
      ...getStoreParams(product),
    },
  }),
  getRemoveAllAnalyticParams: (analyticParams: Params, analyticBeforeSendParams: Params) => ({
    analyticParams: {...analyticParams, ...GIFT_PARAMS},
    analyticBeforeSendParams: {...analyticBeforeSendParams, ...GIFT_PARAMS},
  }),
};

const track = (eventName: string, eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData: {...eventData, ...GIFT_PARAMS}});

export const giftAnalyticsEffects = {
  makeCartProductAddedAlertShown: (shown: {
    readonly retailerId: number;
    readonly productSku: string;
    readonly textMessage: string | undefined;
  }) => track('Cart Product Added Alert Shown', shown),
  makeProductImageRendered: ({
    imageIndex,
    product,
    source,
  }: {
    readonly imageIndex: number;
    readonly product: Product;
    readonly source: string;
  }) =>
    track('Product Image Rendered', {
      storeId: toNotNanNumberOrZero(product.storeId),
      productSku: product.sku,
      productRetailerSku: product.retailerSku,
      imagePos: imageIndex + 1,
      totalImages: product.images.length,
      source,
    }),
  makeProductViewedPayload: ({
    product,
    ...place
  }: {
    readonly product: Product;
    readonly source: string;
    readonly position: number;
    readonly badges: unknown;
    readonly badgesStatus: unknown;
  }) => track('Product Viewed', {...getProductViewedAnalyticParams(product), ...place}),
};
