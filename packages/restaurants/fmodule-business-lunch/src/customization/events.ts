import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {Dish} from '../shared/records';

export const trackDishViewed = ({sku, price, originalPrice, storeId, images}: Dish): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Product Rendered',
    eventData: {
      productSku: sku,
      price,
      defaultPrice: originalPrice,
      hasImage: images.length > 0,
      source: 'business_lunch',
      storeId,
    },
  });
