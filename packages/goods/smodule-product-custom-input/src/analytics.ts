import type {Effects} from '@lmco/core-runtime';
import {EProductSourceType, publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {Product} from '@lmco/smodule-products';
import {baseProductMapper} from '@lmco/smodule-products';
import type {CustomInputPlace} from './ids';

/** Analytics parameters for the cart, which mark an amount that was typed. */
export const getProductOperationsAnalytics = (product: Product, analyticParams: CustomInputPlace) => {
  const {index = 0} = analyticParams;
  const typed = {isFromProductQuantityBlock: true, sourceType: EProductSourceType.Listing};
  return {
    productAdded: {
      ...baseProductMapper(product, index),
      ...analyticParams,
      ...typed,
      position: index + 1,
    },
    productAddRequestSent: {...analyticParams, ...typed, productId: product.id},
  };
};

type Clicked = {
  readonly productSku: string;
  readonly quantityStep: number;
  readonly unit: string;
  readonly buttonQuantity: number;
  readonly userInputQuantity: number;
  readonly source: string | undefined;
  readonly sourceType: string | undefined;
};

export const trackAddClicked = (eventData: Clicked): Effects =>
  publicAnalyticsApi.trackEvent({eventName: 'Product Quantity Modal Product Add Clicked', eventData});
