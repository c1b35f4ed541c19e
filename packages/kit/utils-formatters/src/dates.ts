import {translationClient} from '@lmco/core-translation';
import type {DateInput} from '@lmco/core-utils';
import {convertDateByServerOffset, daysFromNow, differenceInMinutes, format, toDate} from '@lmco/core-utils';
import {cacheTexts} from './memo';

export const TIME_FORMAT = 'HH:mm';

/** The time zone at the end of a server's date. Without it, the rest is parsed as local time. */
export const ISO_TIMEZONE = /Z$|\+.*$/;

const RANGE_DASH = '–';

type LocaleSource = {readonly getLocale: () => string};
export type FormatterOptions = {readonly locale: string};

/** Formats dates and times for display. An invalid date gives an empty string. */
export class DateFormatter {
  constructor(private readonly client: LocaleSource) {}

  readonly getFormatterOptions = (): FormatterOptions => ({locale: this.client.getLocale()});

  readonly getTime = (date: DateInput): string => this.write(date, TIME_FORMAT);

  /** "14:00–16:00" */
  readonly getTimeRange = (start: DateInput, end: DateInput): string =>
    [this.getTime(start), this.getTime(end)].filter(Boolean).join(RANGE_DASH);

  /** "5 мая" */
  readonly getDayWithFullLocalizedMonth = (date: DateInput): string => this.write(date, 'd MMMM');

  /** "05.05.2026" */
  readonly getNumericDate = (date: DateInput): string => this.write(date, 'dd.MM.yyyy');

  /** "5 мая", with the year if it isn't the current one. */
  readonly getCurrentYearFullDate = (date: DateInput): string =>
    this.write(date, toDate(date).getFullYear() === new Date().getFullYear() ? 'd MMMM' : 'd MMMM yyyy');

  /**
   * "сегодня", "завтра" or the date. With `isHistory` also "вчера". A date in the future has no year: time
   * slots and openings are only days away, even at the end of December.
   */
  readonly getDateWithTodayReplace = (
    date: DateInput,
    isHistory = false,
    _options?: Partial<FormatterOptions>,
  ): string =>
    getDayWord(date, isHistory) ??
    (daysFromNow(date) > 0 ? this.getDayWithFullLocalizedMonth(date) : this.getCurrentYearFullDate(date));

  /** "завтра, 6 мая", "четверг, 7 мая" */
  readonly getRelativeDay = (date: DateInput): string => {
    const day = this.getDayWithFullLocalizedMonth(date);
    return day && `${getDayWord(date) ?? this.write(date, 'EEEE')}, ${day}`;
  };

  /** For use after "на": "завтра, 6 мая", "7 мая". */
  readonly getRelativeDayFull = (date: DateInput): string => {
    const word = getDayWord(date);
    return word === undefined ? this.getCurrentYearFullDate(date) : this.getRelativeDay(date);
  };

  /** "завтра, 14:00–16:00", or `undefined` if one of the dates is invalid. */
  readonly getDateRangeHumanFormat = (start: DateInput, end: DateInput): string | undefined =>
    this.getTime(start) && this.getTime(end)
      ? `${this.getDateWithTodayReplace(start)}, ${this.getTimeRange(start, end)}`
      : undefined;

  readonly getDistanceToNowInMinutes = (date: DateInput): number => differenceInMinutes(date, new Date());

  private write(date: DateInput, pattern: string): string {
    return format(date, pattern, this.getFormatterOptions());
  }
}

const getDayWord = (date: DateInput, isHistory = false): string | undefined => {
  const distance = daysFromNow(date);
  if (distance === 0) return 'сегодня';
  if (distance === 1) return 'завтра';
  return isHistory && distance === -1 ? 'вчера' : undefined;
};

const formatDate = cacheTexts((date: string, pattern: string) => format(date, pattern));

/**
 * The shared formatter. As a function it formats a date by a pattern: `dateFormatter(discountEndsAt,
 * 'dd.MM')`. A missing date gives an empty string.
 */
export const dateFormatter = Object.assign(
  (date: string | null | undefined, pattern: string): string =>
    date?.trim() ? formatDate(date, pattern) : '',
  new DateFormatter(translationClient),
);

const TIME_ZONE = /\d\d:\d\d[\d:.,]* ?(?:GMT)?([+-])(\d\d):?(\d\d)?(?: \(.*\))?$/;

/**
 * Returns the moment when this device's clock shows the time written in the date, as an ISO string.
 * `deviceOffset` is how far the clock is behind UTC, in milliseconds. Pass it only for the clock of another
 * device.
 */
export const fixingTimezone = (date: string | Date, deviceOffset?: number): string => {
  const text = typeof date === 'string' ? date : toIso(date);
  const [, sign, hours, minutes = 0] = TIME_ZONE.exec(text) ?? [];
  if (sign === undefined) return toIso(toDate(text));
  const ahead = (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -60_000 : 60_000);
  const writtenTime = new Date(toDate(text).getTime() + ahead);
  if (deviceOffset !== undefined) return toIso(new Date(writtenTime.getTime() + deviceOffset));
  return toIso(convertDateByServerOffset(toIso(writtenTime).replace('Z', '')));
};

const toIso = (date: Date): string => (Number.isNaN(date.getTime()) ? '' : date.toISOString());
