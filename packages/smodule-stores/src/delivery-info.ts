import {EShippingMethodKind} from '@lmco/core-utils';
import type {Store} from './records';
import {mapStoreDto} from './records';
import type {StoreDTO} from './server';
import {ENextDeliveryKind, EVertical} from './server';
import {t} from './texts';

type Terms = Pick<
  StoreDTO,
  'defaultShippingMethod' | 'nextDelivery' | 'deliveryForecastText' | 'pickupStartsAt' | 'pickupEndsAt'
>;

const DAYS: Readonly<Record<string, (time: string) => string>> = {
  сегодня: time => t('deliveryInfo.from', {time}),
  завтра: () => t('deliveryInfo.tomorrowEmpty'),
  послезавтра: () => t('deliveryInfo.dayAfterTomorrow'),
};

/** The one line that says when goods of the store are there. */
export const getStoreDeliveryInfo = (store: Terms): string => {
  const {defaultShippingMethod, nextDelivery, deliveryForecastText, pickupStartsAt, pickupEndsAt} = store;
  const isPickup = defaultShippingMethod === EShippingMethodKind.PICKUP;
  if (!nextDelivery)
    return isPickup && pickupStartsAt && pickupEndsAt
      ? t('deliveryInfo.pickup')
      : t('deliveryInfo.deliveryIsNotAvailable');
  if (isPickup) return t('deliveryInfo.pickup');
  if (nextDelivery.kind === ENextDeliveryKind.ON_DEMAND)
    return deliveryForecastText || t('deliveryInfo.fastShippingRange');
  const summary = nextDelivery.summaryV2 ?? '';
  const [day = '', time = ''] = summary.split(' с ');
  return Object.hasOwn(DAYS, day) ? DAYS[day]!(time) : summary;
};

/** Nobody sets out from there now. Of a store to collect from that says nothing. */
export const isClosedNow = ({onDemand, nextDelivery}: Pick<Store, 'onDemand' | 'nextDelivery'>): boolean =>
  onDemand === false && nextDelivery?.kind !== ENextDeliveryKind.PICKUP;

const isPharmacyPickup = ({vertical, defaultShippingMethod}: StoreDTO): boolean =>
  vertical === EVertical.PHARM && defaultShippingMethod === EShippingMethodKind.PICKUP;

/** Store records that bring their delivery line. */
export const createMapStoreDtoWithOptFields =
  () =>
  (dto: StoreDTO): Store & {readonly deliveryInfoText: string} => ({
    deliveryInfoText: isPharmacyPickup(dto) ? t('deliveryInfo.pharmacyPickup') : getStoreDeliveryInfo(dto),
    ...mapStoreDto(dto),
  });
