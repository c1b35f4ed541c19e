import type {Effects, Env} from '@lmco/core-runtime';
import {EProductSource, EProductSourceType, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {selectStoreAnalyticsParamsFromEnv} from '@lmco/smodule-extended-cart';
import type {StockChangesFlags} from './ids';
import type {ChangedItem} from './items';

export const trackChangeInCartModalShownEvent = (
  env: Env<StockChangesFlags>,
  items: readonly ChangedItem[],
  isCartServiceEnabled: boolean,
): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Change In Cart Modal Shown',
    eventData: {
      ...selectStoreAnalyticsParamsFromEnv(env, env.flags.clusterId, isCartServiceEnabled),
      productIds: items.map(({cartItem}) => cartItem.offerId),
    },
  });

export const trackFixItemPacksEvent = ({cartItem, nextPacks}: ChangedItem): Effects => {
  const {uuid, active, product} = cartItem;
  return publicAnalyticsApi.trackEvent({
    eventName: 'Product Removed',
    eventData: {
      lineItemUuid: uuid,
      productSku: product.productSku,
      source: EProductSource.ChangeInCartModal,
      sourceType: EProductSourceType.Listing,
      giftFlg: Number(product.gift) || 0,
      finalQuantity: nextPacks,
      isAvailable: active,
      isDiscount: Number(product.discount) > 0,
    },
  });
};
