import type {Effects, Env} from '@lmco/core-runtime';
import {getIsAgeConfirmed, isAlcohol, isPrescriptionDrug} from '@lmco/smodule-adult';
import {EProductDefaultAlgorithm, EProductSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {selectIsOlvaPrimeSubscriptionActiveFromEnv} from '@lmco/smodule-olva-prime-info';
import {mapPriceTypeToPricer} from '@lmco/smodule-products';
import type {ListItem} from './items';
import type {ListState} from './state';

export const trackListViewed = ({data, store}: ListState): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Preassembled Basket List Viewed',
    eventData: {
      retailerId: Number(store?.retailerId) || 0,
      productSkus: data.listItems.map(({sku}) => sku),
      source: 'main_retailer_preassembled_basket_banner',
    },
  });

export const trackAddPressed = ({data}: ListState): Effects => {
  const selected = data.listItems.filter(({selectedPacks}) => selectedPacks > 0);
  return publicAnalyticsApi.trackEvent({
    eventName: 'Preassembled Basket Add To Cart Clicked',
    eventData: {storeId: Number(data.storeId), productSkus: selected.map(({sku}) => sku)},
  });
};

export const trackProductRendered = (item: ListItem, {data}: ListState, env: Pick<Env, 'state'>): Effects => {
  const ageConfirmed = getIsAgeConfirmed(env);
  const isAlcoholic = item.requirements.some(isAlcohol);
  return publicAnalyticsApi.trackEvent({
    eventName: 'Product Rendered',
    eventData: {
      productSku: item.sku,
      price: item.price,
      defaultPrice: item.originalPrice,
      hasImage: item.images.length > 0,
      isDiscount: item.discount > 0,
      isAlcohol: isAlcoholic,
      isPrescription: item.requirements.some(isPrescriptionDrug),
      algorithm: EProductDefaultAlgorithm.DEFAULT,
      pricer: mapPriceTypeToPricer(item.priceType),
      ageConfirmed,
      hasOlvaPrimeBadge: false,
      isPlacehold: isAlcoholic && !ageConfirmed,
      position: data.listItems.findIndex(({id}) => id === item.id) + 1,
      source: EProductSource.PreassembledBasket,
      storeId: Number(data.storeId),
      isPrimeUser: selectIsOlvaPrimeSubscriptionActiveFromEnv(env),
      isReviewed: Boolean(item.score),
    },
  });
};
