import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {ShopRendered} from './messages';
import type {Store} from './records';

/** Analytics about the stores that a customer can choose from. The lists have one value for each store. */
export type AvailableStoresAnalytic = {
  readonly storesIds: readonly number[];
  readonly pickupAvailable: readonly (boolean | null | undefined)[];
  readonly closestDeliveryTimeDisplayed?: readonly number[];
  readonly closestDeliveryTimeRightBound?: readonly number[];
  readonly deliveryWindowEstimateType?: readonly string[];
  readonly distance?: readonly number[];
  readonly maxOlvaloyaltySpendPercent?: readonly string[];
  readonly minAov?: readonly (number | null | undefined)[];
  readonly promoBadgeInfo?: unknown;
};

const isFilled = <T>(value: T | null | undefined | '' | 0): value is T => Boolean(value);

export const convertToAvailableStoresAnalytic = (stores: readonly Store[]): AvailableStoresAnalytic => {
  const last = stores.at(-1);
  const base = {
    storesIds: stores.map(({serverId}) => serverId),
    pickupAvailable: stores.map(({availableForPickup}) => availableForPickup),
  };
  if (!last) return base;
  const estimates = stores.map(({estimateSource}) => estimateSource).filter(isFilled);
  const distances = stores.map(({distance}) => distance).filter(isFilled);
  return {
    ...base,
    closestDeliveryTimeDisplayed: stores.map(store => store.estimateMinutesMin ?? -1),
    closestDeliveryTimeRightBound: stores.map(store => store.estimateMinutesMax ?? -1),
    ...(estimates.length > 0 && {deliveryWindowEstimateType: estimates}),
    ...(distances.length > 0 && {distance: distances}),
    maxOlvaloyaltySpendPercent: stores.map(store => store.maxOlvaloyaltySpendPercent ?? '0%'),
    minAov: stores.map(({minimumOrderAmount}) => minimumOrderAmount),
    promoBadgeInfo: last.promoShield ?? undefined,
  };
};
export const getAvailableStoresForAnalytic = convertToAvailableStoresAnalytic;

/** Returns the store's terms for analytics events. */
export const storeParamsMapper = (store: Store | null | undefined) => ({
  deliveryWindowEstimateType: store?.estimateSource || undefined,
  closestDeliveryTimeDisplayed: store?.estimateMinutesMin || store?.nextDelivery?.estimateMinutesMin || 0,
  closestDeliveryTimeRightBound: store?.estimateMinutesMax || store?.nextDelivery?.estimateMinutesMax || 0,
  minAov: store?.minimumOrderAmount,
});

/** Reports that the customer has opened a category of stores. */
export const trackStoreFilterOpened = ({
  storeCategory,
  stores,
  ...rest
}: {
  readonly source?: string | undefined;
  readonly storeCategory?: string | undefined;
  readonly stores: readonly Store[];
  readonly isCartAvailable?: boolean | undefined;
  readonly productCentricityFlag?: unknown;
}) =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Store Filter Opened',
    eventData: {
      ...rest,
      storeFilterName: storeCategory,
      availableStores: convertToAvailableStoresAnalytic(stores),
    },
  });

export const trackShopRendered = ({shop, source, shelf, position}: ShopRendered) => {
  const {minAov, ...terms} = storeParamsMapper(shop);
  return publicAnalyticsApi.trackEvent({
    eventName: 'Shop Rendered',
    eventData: {
      storeId: shop.serverId,
      retailerId: shop.retailer.serverId,
      retailerVertical: shop.vertical,
      source,
      shelfInfo: shelf,
      position,
      isOnDemandStore: shop.onDemand ?? false,
      deliveryPrice: shop.nextDelivery?.price ?? undefined,
      minCartAmount: minAov,
      ...terms,
    },
  });
};
