import {convertDateByServerOffset, daysFromNow, EShippingMethodKind} from '@lmco/core-utils';
import type {NextDelivery} from '@lmco/smodule-stores';
import {dateFormatter} from '@lmco/utils-formatters';
import {t} from './format/texts';
import type {TermsEntry, TermsNextDelivery} from './types';

const getPickupLabel = (start: Date, end: Date, days: number): string => {
  const [startsAt, endsAt] = [start, end].map(dateFormatter.getTime);
  if (!startsAt) return t('slotFormats.staticPickup');
  return days === 0 && endsAt
    ? t('slotFormats.pickupWindowTwoLines', {startsAt, endsAt})
    : t('slotFormats.pickupFrom', {time: startsAt});
};

/** Returns the delivery time in a word or two: "14:00–16:00", "Завтра". */
const getSlotLabel = ({kind, startsAt, endsAt}: TermsNextDelivery): string => {
  const [start, end] = [startsAt, endsAt].map(convertDateByServerOffset) as [Date, Date];
  const days = daysFromNow(start);
  if (kind === EShippingMethodKind.PICKUP) return getPickupLabel(start, end, days);
  if (days === 1) return t('slotFormats.staticTomorrow');
  if (days === 2) return t('slotFormats.staticTomorrowPlusOne');
  return days === 0
    ? dateFormatter.getTimeRange(start, end)
    : dateFormatter.getDayWithFullLocalizedMonth(start);
};

/** Returns the fields of a store that describe its delivery time. */
export const toNextDelivery = (
  {conditions: {nextDelivery: next, isPriceUnknown, deliveryPrice}}: TermsEntry,
  previousDelivery: NextDelivery | null | undefined,
): {readonly nextDelivery: NextDelivery | null; readonly deliveryForecastText: string | null} => {
  if (!next) return {nextDelivery: null, deliveryForecastText: t('deliveryUnavailableTwoLines')};
  const {startsAt, endsAt, estimateMinutesMin: min, estimateMinutesMax: max} = next;
  const price = isPriceUnknown ? undefined : deliveryPrice;
  const kind = next.kind as NextDelivery['kind'];
  const isUnchanged =
    previousDelivery?.kind === kind &&
    previousDelivery.startsAt === startsAt &&
    previousDelivery.endsAt === endsAt;
  const summary = getSlotLabel(next);
  return {
    // The server has already described this time slot.
    nextDelivery: isUnchanged
      ? {...previousDelivery, price}
      : {
          kind,
          startsAt,
          endsAt,
          price,
          summary,
          summaryV2: summary,
          estimateMinutesMin: min,
          estimateMinutesMax: max,
        },
    deliveryForecastText: kind === 'on_demand' && max > 0 ? t('slotFormats.minutes', {min, max}) : null,
  };
};
