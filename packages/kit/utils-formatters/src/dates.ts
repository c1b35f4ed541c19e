import {translationClient} from '@lmco/core-translation';
import type {DateInput} from '@lmco/core-utils';
import {convertDateByServerOffset, daysFromNow, differenceInMinutes, format, toDate} from '@lmco/core-utils';
import {memoTexts} from './memo';

/** Hours and minutes, two digits each. */
export const TIME_FORMAT = 'HH:mm';

/** The zone at the end of a server time; without it the rest reads as the time on the wall. */
export const ISO_TIMEZONE = /Z$|\+.*$/;

const RANGE = '–';

type Locale = {readonly getLocale: () => string};
export type FormatterOptions = {readonly locale: string};

/** Dates and times as the customer reads them. One that can't be read is an empty text. */
export class DateFormatter {
  constructor(private readonly client: Locale) {}

  readonly getFormatterOptions = (): FormatterOptions => ({locale: this.client.getLocale()});

  readonly getTime = (date: DateInput): string => this.write(date, TIME_FORMAT);

  /** "14:00–16:00" */
  readonly getTimeRange = (start: DateInput, end: DateInput): string =>
    [this.getTime(start), this.getTime(end)].filter(Boolean).join(RANGE);

  /** "5 мая" */
  readonly getDayWithFullLocalizedMonth = (date: DateInput): string => this.write(date, 'd MMMM');

  /** "05.05.2026" */
  readonly getNumericDate = (date: DateInput): string => this.write(date, 'dd.MM.yyyy');

  /** "5 мая", with the year when that is another one. */
  readonly getCurrentYearFullDate = (date: DateInput): string =>
    this.write(date, toDate(date).getFullYear() === new Date().getFullYear() ? 'd MMMM' : 'd MMMM yyyy');

  /** "сегодня", "завтра" or the date; in a history "вчера" too. */
  readonly getDateWithTodayReplace = (
    date: DateInput,
    isHistory = false,
    _options?: Partial<FormatterOptions>,
  ): string => wordFor(date, isHistory) ?? this.getCurrentYearFullDate(date);

  /** "завтра, 6 мая", "четверг, 7 мая" */
  readonly getRelativeDay = (date: DateInput): string => {
    const day = this.getDayWithFullLocalizedMonth(date);
    return day && `${wordFor(date) ?? this.write(date, 'EEEE')}, ${day}`;
  };

  /** Stands after "на": "завтра, 6 мая", "7 мая". */
  readonly getRelativeDayFull = (date: DateInput): string => {
    const word = wordFor(date);
    return word === undefined ? this.getCurrentYearFullDate(date) : this.getRelativeDay(date);
  };

  /** "завтра, 14:00–16:00"; nothing when one of the two can't be read. */
  readonly getDateRangeHumanFormat = (start: DateInput, end: DateInput): string | undefined =>
    this.getTime(start) && this.getTime(end)
      ? `${this.getDateWithTodayReplace(start)}, ${this.getTimeRange(start, end)}`
      : undefined;

  readonly getDistanceToNowInMinutes = (date: DateInput): number => differenceInMinutes(date, new Date());

  private write(date: DateInput, pattern: string): string {
    return format(date, pattern, this.getFormatterOptions());
  }
}

const wordFor = (date: DateInput, isHistory = false): string | undefined => {
  const distance = daysFromNow(date);
  if (distance === 0) return 'сегодня';
  if (distance === 1) return 'завтра';
  return isHistory && distance === -1 ? 'вчера' : undefined;
};

const formatDate = memoTexts((date: string, pattern: string) => format(date, pattern));

/**
 * The shared formatter. Called as a function it writes a date by a pattern: `dateFormatter(discountEndsAt, 'dd.MM')`;
 * a missing date is an empty text.
 */
export const dateFormatter = Object.assign(
  (date: string | null | undefined, pattern: string): string =>
    date?.trim() ? formatDate(date, pattern) : '',
  new DateFormatter(translationClient),
);

const ZONE = /\d\d:\d\d[\d:.,]* ?(?:GMT)?([+-])(\d\d):?(\d\d)?(?: \(.*\))?$/;

/**
 * The moment at which this phone's clock shows the time that is written in the date, as an ISO text. `deviceOffset` is
 * how far the phone is behind UTC, in milliseconds; it is told for another device's clock only.
 */
export const fixingTimezone = (date: string | Date, deviceOffset?: number): string => {
  const text = typeof date === 'string' ? date : toIso(date);
  const [, sign, hours, minutes = 0] = ZONE.exec(text) ?? [];
  if (sign === undefined) return toIso(toDate(text));
  const ahead = (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -60_000 : 60_000);
  const onTheWall = new Date(toDate(text).getTime() + ahead);
  if (deviceOffset !== undefined) return toIso(new Date(onTheWall.getTime() + deviceOffset));
  return toIso(convertDateByServerOffset(toIso(onTheWall).replace('Z', '')));
};

const toIso = (date: Date): string => (Number.isNaN(date.getTime()) ? '' : date.toISOString());
