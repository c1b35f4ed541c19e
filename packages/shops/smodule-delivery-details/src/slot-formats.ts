import {isToday} from '@lmco/core-utils';
import type {TermsNextDelivery} from '@lmco/smodule-delivery-terms';
import {dateFormatter} from '@lmco/utils-formatters';
import {t} from './texts';

type Estimate = Pick<TermsNextDelivery, 'estimateMinutesMin' | 'estimateMinutesMax'>;

/** Lists of stores don't always contain the minutes. */
const formatOnDemand = ({estimateMinutesMin: min, estimateMinutesMax: max}: Estimate): string => {
  if (max <= 0) return t('slotFormats.onDemandSoon');
  return min > 0 && min < max
    ? t('slotFormats.onDemand', {min, max, count: max})
    : t('slotFormats.onDemandExact', {max, count: max});
};

/** Texts for delivery times. The dates are in the local time of the store. */
export const slotFormats = {
  openAt: (opening: Date): string => {
    const time = dateFormatter.getTime(opening);
    return isToday(opening)
      ? t('slotFormats.opens', {time})
      : t('slotFormats.opensLater', {day: dateFormatter.getDateWithTodayReplace(opening), time});
  },
  /** "за 30–45 минут" */
  onDemand: formatOnDemand,
  /** "сегодня, 14:00–16:00" */
  timeRangeShort: (start: Date, end: Date): string =>
    t('slotFormats.today', {timeRange: dateFormatter.getTimeRange(start, end)}),
  /** "завтра, 14:00–16:00" */
  timeRangeFull: (start: Date, end: Date): string =>
    `${dateFormatter.getDateWithTodayReplace(start)}, ${dateFormatter.getTimeRange(start, end)}`,
  /** "с 21:00" */
  fromShort: (start: Date): string => t('slotFormats.from', {time: dateFormatter.getTime(start)}),
  /** "завтра с 10:00" */
  fromFull: (start: Date): string =>
    t('slotFormats.fromDay', {
      day: dateFormatter.getDateWithTodayReplace(start),
      time: dateFormatter.getTime(start),
    }),
  /** "завтра" */
  dateShort: (start: Date): string => dateFormatter.getDateWithTodayReplace(start),
} as const;

/** Shorter texts for use next to a price: "30–45 мин", "14:00–16:00". */
export const briefFormats = {
  onDemand: ({estimateMinutesMin: min, estimateMinutesMax: max}: Estimate): string =>
    max <= 0
      ? t('slotFormats.soon')
      : t('slotFormats.minutes', {minutes: min > 0 && min < max ? `${min}–${max}` : max}),
  timeRangeShort: dateFormatter.getTimeRange,
} as const;
