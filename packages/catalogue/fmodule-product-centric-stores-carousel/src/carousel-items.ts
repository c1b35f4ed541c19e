import {EShippingMethodKind, formatNumber} from '@lmco/core-utils';
import type {Store} from '@lmco/smodule-stores';
import {ENextDeliveryKind} from '@lmco/smodule-stores';
import {t} from './texts';

export type CarouselItem = {
  readonly serverId: number;
  readonly name: string;
  readonly logo: string | null | undefined;
  readonly backgroundColor: string | undefined;
  /** Time of delivery or pickup. May contain a line break. */
  readonly time: string;
  readonly minOrderAmount: string | undefined;
  readonly isAvailable: boolean;
};

const TODAY_PREFIX = /^сегодня\s+/i;

const getDeliveryTime = (store: Store): Pick<CarouselItem, 'time' | 'isAvailable'> => {
  const {nextDelivery, defaultShippingMethod, availableForPickup, pickupStartsAt, deliveryForecastText} =
    store;
  const isPickup = defaultShippingMethod === EShippingMethodKind.PICKUP;
  if (nextDelivery && !isPickup) {
    const isFast = nextDelivery.kind === ENextDeliveryKind.ON_DEMAND;
    const summary = nextDelivery.summaryV2?.replace(TODAY_PREFIX, '');
    return {time: (isFast ? deliveryForecastText : summary) || t('fastShippingRange'), isAvailable: true};
  }
  return (isPickup || availableForPickup) && pickupStartsAt
    ? {time: `${t('pickupFrom')}${pickupStartsAt}`, isAvailable: true}
    : {time: t('deliveryIsNotAvailable'), isAvailable: false};
};

const present = (store: Store): CarouselItem => {
  const {serverId, retailer, minimumOrderAmount} = store;
  return {
    serverId,
    name: retailer.name,
    logo: retailer.appearance?.logoImage,
    backgroundColor: retailer.appearance?.backgroundColor,
    minOrderAmount: minimumOrderAmount
      ? t('minOrderAmount', {amount: formatNumber(minimumOrderAmount)})
      : undefined,
    ...getDeliveryTime(store),
  };
};

const itemsByStores = new WeakMap<readonly Store[], readonly CarouselItem[]>();

/** Returns the items of the carousel. The same stores give the same array, which avoids re-renders. */
export const mapStoresForCarouselPresentation = (stores: readonly Store[]): readonly CarouselItem[] => {
  const items = itemsByStores.get(stores) ?? stores.map(present);
  itemsByStores.set(stores, items);
  return items;
};
