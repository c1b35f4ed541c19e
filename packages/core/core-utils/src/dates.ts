export type DateInput = Date | string | number;

const ISO_DATE =
  /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:[.,](\d+))?)?(?: ?(?:(Z)|([+-])(\d\d):?(\d\d)?))?)?$/i;

type ParsedDate = {
  readonly dateParts: readonly [
    year: number,
    month: number,
    day: number,
    h: number,
    min: number,
    s: number,
    ms: number,
  ];
  /** Minutes ahead of UTC. `undefined` if the text has no time zone. */
  readonly offset: number | undefined;
  readonly isUtc: boolean;
};

const parseIsoDate = (text: string): ParsedDate | undefined => {
  const match = ISO_DATE.exec(text.trim());
  if (!match) return undefined;
  const [
    ,
    year,
    month,
    day,
    h = 0,
    min = 0,
    s = 0,
    fraction = '',
    utc,
    sign,
    offsetHours,
    offsetMinutes = 0,
  ] = match;
  const ms = Number(fraction.slice(0, 3).padEnd(3, '0'));
  const distance = Number(offsetHours) * 60 + Number(offsetMinutes);
  return {
    dateParts: [Number(year), Number(month) - 1, Number(day), Number(h), Number(min), Number(s), ms],
    offset: utc ? 0 : sign === undefined ? undefined : sign === '-' ? -distance : distance,
    isUtc: utc !== undefined,
  };
};

/**
 * Parses a date. Phones support fewer formats than browsers and read a date without a time as midnight in
 * UTC; here it is midnight on this phone. Returns an invalid date if the text can't be parsed.
 */
export const toDate = (value: DateInput): Date => {
  const parsed = typeof value === 'string' ? parseIsoDate(value) : undefined;
  if (parsed === undefined) return new Date(value);
  const {dateParts, offset} = parsed;
  return offset === undefined ? new Date(...dateParts) : new Date(Date.UTC(...dateParts) - offset * 60_000);
};

/** For dates that show the local time of another place: its time zone, in minutes ahead of UTC. */
const offsets = new WeakMap<Date, number>();

/**
 * Returns a date that shows the time as the server wrote it: "10:00+03:00" shows as 10:00 in any time zone. A
 * time in UTC is converted to the phone's time zone as usual.
 */
export const convertDateByServerOffset = (text: DateInput): Date => {
  const parsed = typeof text === 'string' ? parseIsoDate(text) : undefined;
  if (parsed === undefined || parsed.isUtc) return toDate(text);
  const date = new Date(...parsed.dateParts);
  if (parsed.offset !== undefined) offsets.set(date, parsed.offset);
  return date;
};

/** Parses "05.03.2024" or "05-03-2024". */
export const getDateFromString = (text: string): Date => {
  const [day, month, year] = text.split(/[.-]/).map(Number);
  return new Date(year ?? Number.NaN, (month ?? Number.NaN) - 1, day);
};

const MONTHS_GENITIVE =
  'января,февраля,марта,апреля,мая,июня,июля,августа,сентября,октября,ноября,декабря'.split(',');
const MONTHS = 'январь,февраль,март,апрель,май,июнь,июль,август,сентябрь,октябрь,ноябрь,декабрь'.split(',');
const DAYS = 'воскресенье,понедельник,вторник,среда,четверг,пятница,суббота'.split(',');

const twoDigits = (value: number): string => String(value).padStart(2, '0');

const FIELDS: Readonly<Record<string, (date: Date) => string | number>> = {
  yyyy: date => date.getFullYear(),
  yy: date => twoDigits(date.getFullYear() % 100),
  MMMM: date => MONTHS_GENITIVE[date.getMonth()]!,
  LLLL: date => MONTHS[date.getMonth()]!,
  MM: date => twoDigits(date.getMonth() + 1),
  M: date => date.getMonth() + 1,
  dd: date => twoDigits(date.getDate()),
  d: date => date.getDate(),
  EEEE: date => DAYS[date.getDay()]!,
  HH: date => twoDigits(date.getHours()),
  H: date => date.getHours(),
  mm: date => twoDigits(date.getMinutes()),
  m: date => date.getMinutes(),
  ss: date => twoDigits(date.getSeconds()),
};

/**
 * Formats a date: "d MMMM" gives "5 мая", "LLLL" gives "май", "HH:mm" gives "09:05". Text in single quotes is
 * copied. Returns an empty string for an invalid date.
 */
export const format = (date: DateInput, pattern: string, _options?: {readonly locale?: unknown}): string => {
  const moment = toDate(date);
  if (Number.isNaN(moment.getTime())) return '';
  return pattern.replace(/'([^']*)'|([a-z])\2*/gi, (field, quoted: string | undefined) =>
    quoted === undefined ? String(FIELDS[field]?.(moment) ?? field) : quoted,
  );
};

const DAY_MS = 86_400_000;

const dayNumber = (date: DateInput): number => {
  const day = toDate(date);
  return Date.UTC(day.getFullYear(), day.getMonth(), day.getDate()) / DAY_MS;
};

/** Counts the midnights between two dates. Positive if the first date is later. */
export const differenceInCalendarDays = (date: DateInput, other: DateInput): number =>
  dayNumber(date) - dayNumber(other);

const difference = (date: DateInput, other: DateInput, unit: number): number =>
  Math.trunc((toDate(date).getTime() - toDate(other).getTime()) / unit) + 0;

export const differenceInMinutes = (date: DateInput, other: DateInput): number =>
  difference(date, other, 60_000);

export const differenceInSeconds = (date: DateInput, other: DateInput): number =>
  difference(date, other, 1000);

export const addMinutes = (date: DateInput, minutes: number): Date =>
  new Date(toDate(date).getTime() + minutes * 60_000);

export const isSameDay = (date: DateInput, other: DateInput): boolean =>
  differenceInCalendarDays(date, other) === 0;

/**
 * Returns in how many days the date is: 0 is today, 1 is tomorrow. If the date shows the local time of
 * another place, its midnights count: in Vladivostok it may be tomorrow already.
 */
export const daysFromNow = (date: DateInput, now: DateInput = new Date()): number => {
  const offset = date instanceof Date ? offsets.get(date) : undefined;
  return offset === undefined
    ? differenceInCalendarDays(date, now)
    : dayNumber(date) - Math.floor((toDate(now).getTime() + offset * 60_000) / DAY_MS);
};

/**
 * Returns until when loaded data is fresh. At midnight at the latest, because "завтра" then means another
 * day.
 */
export const freshUntil = (loadedAt: number, forMs: number): number => {
  const midnight = new Date(loadedAt);
  midnight.setHours(24, 0, 0, 0);
  return Math.min(loadedAt + forMs, midnight.getTime());
};

export const isToday = (date: DateInput): boolean => daysFromNow(date) === 0;

export const isTomorrow = (date: DateInput): boolean => daysFromNow(date) === 1;
