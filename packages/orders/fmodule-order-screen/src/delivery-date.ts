import {convertDateByServerOffset, isToday, isTomorrow} from '@lmco/core-utils';
import {dateFormatter} from '@lmco/utils-formatters';
import {useMemo} from 'react';
import type {KnownShipment} from './state';
import {t} from './texts';

type WithDeliveryWindow = Pick<KnownShipment, 'deliveryWindow'> | null | undefined;

/** Returns a text such as "Сегодня, 18:00–18:30", in the time zone of the delivery address. */
export const getNewShipmentDeliveryDate = (shipment: WithDeliveryWindow): string => {
  if (!shipment?.deliveryWindow) return '';
  const startsAt = convertDateByServerOffset(shipment.deliveryWindow.startsAt);
  const time = dateFormatter.getTimeRange(
    startsAt,
    convertDateByServerOffset(shipment.deliveryWindow.endsAt),
  );
  if (isToday(startsAt)) return t('deliveryDate.today', {time});
  if (isTomorrow(startsAt)) return t('deliveryDate.tomorrow', {time});
  return `${dateFormatter.getDayWithFullLocalizedMonth(startsAt)}, ${time}`;
};

export const useNewShipmentDeliveryDate = (shipment: WithDeliveryWindow): string =>
  useMemo(() => getNewShipmentDeliveryDate(shipment), [shipment]);
