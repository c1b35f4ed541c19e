import type {DateInput} from '@lmco/core-utils';
import {
  capitalizeFirstLetter,
  convertDateByServerOffset,
  format,
  isToday,
  isTomorrow,
  toDate,
} from '@lmco/core-utils';
import {t} from './texts';

const MONTHS = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
] as const;

export type OpeningDateInfo = {
  readonly date: 'today' | 'tomorrow' | (typeof MONTHS)[number];
  /** "9:05" */
  readonly time: string;
  readonly day: number;
};

/** Converts a time from the server to the local time of the store. Returns `undefined` if it is invalid. */
export const validateDateString = (value: string | null | undefined): Date | undefined => {
  const date = value ? convertDateByServerOffset(value) : undefined;
  return date && !Number.isNaN(date.getTime()) ? date : undefined;
};

const TIME_FORMAT = 'H:mm';

export const openingDateInfo = (date: Date): OpeningDateInfo => {
  const month = MONTHS[date.getMonth()];
  if (!month) throw new Error('openingDateInfo: Неверная дата!');
  const day = isToday(date) ? 'today' : isTomorrow(date) ? 'tomorrow' : month;
  return {date: day, time: format(date, TIME_FORMAT), day: date.getDate()};
};

const toVariables = (date: Date): {readonly date: string; readonly time: string} => {
  const {date: name, time, day} = openingDateInfo(date);
  return {date: t(`restaurantSchedule.openingDates.${name}`, {day}), time};
};

/** For layouts that show the time separately. */
type Splitted = {readonly label: string; readonly time: string};

export type OpeningDateLabel = {
  readonly splitted?: Splitted;
  readonly shortened?: string;
  readonly explicit?: string;
};

/** Describes when a closed restaurant opens. */
export const openingDateLabel = (openingAt: string | null | undefined): OpeningDateLabel => {
  const date = validateDateString(openingAt);
  if (!date) return {};
  const variables = toVariables(date);
  return {
    splitted: {label: t('restaurantSchedule.willOpenSplitted', variables), time: variables.time},
    shortened: t('restaurantSchedule.willOpenShortened', variables),
    explicit: t('restaurantSchedule.willOpenExplicit', variables),
  };
};

export type NextDeliveryLabel = OpeningDateLabel & {
  readonly willOpened?: string;
  readonly explicitDelivery?: string;
  readonly explicitDeliveryWithMethod?: string;
};

type Schedule = {
  readonly openingAt?: string | null | undefined;
  readonly onDemand?: boolean | null | undefined;
  readonly deliveryForecastText?: string | null | undefined;
};

/** Describes when a restaurant delivers again. Returns no label if it delivers at once. */
export const nextDeliveryLabel = ({
  openingAt,
  onDemand,
  deliveryForecastText,
}: Schedule): NextDeliveryLabel => {
  if (onDemand) return {};
  const date = validateDateString(openingAt);
  if (!date) {
    if (!deliveryForecastText) return {};
    const variables = {time: deliveryForecastText};
    return {
      explicitDelivery: t('restaurantSchedule.nextDeliveryExplicitDelivery', variables),
      explicitDeliveryWithMethod: t('restaurantSchedule.nextDeliveryExplicitDeliveryCourier', variables),
    };
  }
  const variables = toVariables(date);
  return {
    splitted: {
      label: capitalizeFirstLetter(t('restaurantSchedule.nextDeliverySplitted', variables)),
      time: variables.time,
    },
    willOpened: capitalizeFirstLetter(t('restaurantSchedule.nextDeliveryWillOpened', variables)),
    shortened: capitalizeFirstLetter(t('restaurantSchedule.nextDeliveryShortened', variables)),
    explicit: t('restaurantSchedule.nextDeliveryExplicit', variables),
  };
};

export type Closing = {
  readonly closingAt?: string | null | undefined;
  /** How many minutes before closing the customer is told about it. */
  readonly minutesTillClosingSoon?: number | null | undefined;
};

type ClosingAt = Closing & {readonly currentTime: DateInput};

const MINUTE_MS = 60_000;

/** Compares timestamps, not local times, because the phone may be in another time zone. */
const getMinutesLeft = ({closingAt, currentTime}: ClosingAt): number =>
  closingAt
    ? Math.ceil((toDate(closingAt).getTime() - toDate(currentTime).getTime()) / MINUTE_MS)
    : Number.NaN;

export const closingSoonStatus = (closing: ClosingAt): 'open' | 'closingSoon' | 'closed' => {
  const minutesLeft = getMinutesLeft(closing);
  if (minutesLeft <= 0) return 'closed';
  return minutesLeft <= (closing.minutesTillClosingSoon ?? 0) ? 'closingSoon' : 'open';
};

export type ClosingSoonLabel = {
  readonly closingSoonLabel?: string | undefined;
  readonly closingSoonLabelFull?: string | undefined;
};

export const closingSoonLabel = (closing: ClosingAt): ClosingSoonLabel => {
  const closesAt = validateDateString(closing.closingAt);
  if (!closesAt || closingSoonStatus(closing) !== 'closingSoon') return {};
  return {
    closingSoonLabel: t('restaurantSchedule.closingSoon', {minutes: getMinutesLeft(closing)}),
    closingSoonLabelFull: t('restaurantSchedule.closingSoonFull', {time: format(closesAt, TIME_FORMAT)}),
  };
};
