import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {Product} from '@lmco/smodule-products';
import {makeProductAnalyticParams} from '@lmco/smodule-products';
import type {AddedParams, RemovedParams, RequestSentParams} from './analytics-params';

type Data = Readonly<Record<string, unknown>>;

const track = (eventName: string, eventData: Data): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

const getDiscountStockParams = ({stockDiscountProductCount, stockDiscountProductLeft}: Product) =>
  stockDiscountProductCount ? {cntStockForDiscount: stockDiscountProductLeft} : {};

export const events = {
  requestSent: (product: Product, params: RequestSentParams) =>
    track('Product Add Request Sent', {...params, productId: product.id}),
  added: (product: Product, lineItemUuid: string, params: AddedParams) =>
    track('Product Added', {
      lineItemUuid,
      productName: product.name,
      ...getDiscountStockParams(product),
      ...makeProductAnalyticParams(product),
      ...params,
    }),
  removed: (
    product: Product,
    lineItemUuid: string,
    {source, sourceType, giftFlg}: RemovedParams,
    finalQuantity: number,
  ) =>
    track('Product Removed', {
      lineItemUuid,
      productSku: product.sku,
      source,
      sourceType,
      giftFlg,
      finalQuantity,
      isAvailable: product.active,
      isDiscount: product.discount > 0,
      ...getDiscountStockParams(product),
    }),
  refused: (product: Product, failReason: string, {source}: AddedParams) =>
    track('Add To Cart Error', {
      defaultPrice: product.originalPrice,
      failReason,
      price: product.price,
      productName: product.name,
      productSku: product.sku,
      retailerId: product.retailerId ?? 0,
      source,
      storeId: product.storeId,
    }),
};
