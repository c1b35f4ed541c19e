import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest';
import {
  centsToRub,
  chooseBy,
  convertCurrencyAndRoundToBigger,
  convertGramsToKg,
  dateFormatter,
  fixingTimezone,
  formatBalance,
  formatOldPrice,
  formatPlainPrice,
  formatPrice,
  formatRoublesWithKopecks,
  getFormattedPrice,
  getQuantityLabel,
  NumberFormatter,
  priceFormatter,
  rubToCents,
  splittedPrice,
} from '..';

const _ = '\u00a0';

describe('prices', () => {
  it.each([
    [formatPrice(1234567.8), '1 234 567', `,80${_}₽`],
    [formatPrice(99), '99', `,00${_}₽`],
    [formatPrice(5.999), '5', `,99${_}₽`],
    [formatPrice(12.5, false), '12', ',50'],
    [formatPrice(33.3 * 3), '99', `,90${_}₽`],
    [formatPrice(-123456), '-123 456', `,00${_}₽`],
    [formatPlainPrice(1234.5), '1234', `,50${_}₽`],
    [formatPlainPrice(1234), '1234', `${_}₽`],
    [formatPlainPrice(1234, false), '1234', ''],
    [formatOldPrice(1234), '1234', `,00${_}₽`],
    [formatOldPrice(0.5), '0', `,50${_}₽`],
  ])('splits a price into %j', (price, rouble, penny) => {
    expect(price).toEqual({rouble, penny});
  });

  it.each([
    [12345, '123', ',45 ₽'],
    [12300, '123', ' ₽'],
    [5, '0', ',05 ₽'],
  ])('splits %i kopecks', (kopecks, roubles, pennies) => {
    expect(splittedPrice(kopecks, '₽', String)).toEqual({roubles, pennies});
  });

  it('formats the price, the original price and the total', () => {
    expect(getFormattedPrice(99.9, 99.9, 120, 3)).toEqual({
      price: {roubles: '99', pennies: ',90 ₽'},
      hasDiscount: true,
      originalPrice: {roubles: '120', pennies: ' ₽'},
      totalPrice: {roubles: '299', pennies: ',70 ₽'},
    });
  });

  it.each([
    [1234567.5, '1 234 567,5 ₽'],
    [1000, '1 000 ₽'],
    [12.05, '12,05 ₽'],
    [0, '0 ₽'],
    [0.1 + 0.2, '0,3 ₽'],
  ])('formats the balance %d', (amount, text) => {
    expect(formatBalance(amount)).toBe(text);
  });

  it('formats a sum with no-break spaces', () => {
    expect([1234.5, 12480, 0.1 + 0.2].map(formatRoublesWithKopecks)).toEqual([
      `1${_}234,50${_}₽`,
      `12${_}480${_}₽`,
      `0,30${_}₽`,
    ]);
  });

  it.each([
    [12.3456, 2, '12,34'],
    [4.85, 1, '4,8'],
    [120, 2, '120'],
    [1.5, 2, '1,5'],
    [2.123456, undefined, '2,1234'],
    [7.9, 0, '7'],
    [0.29, 2, '0,29'],
    [5.001, 2, '5'],
  ])('truncates %d to %s digits', (value, digits, text) => {
    expect([priceFormatter(value, digits), priceFormatter(value, digits)]).toEqual([text, text]);
  });

  it('converts money without rounding errors', () => {
    const bigger = convertCurrencyAndRoundToBigger;
    expect([bigger(12345), bigger(12300), bigger(0), bigger(250, 0), bigger(-250)]).toEqual([
      124, 123, 0, 3, -2,
    ]);
    expect([centsToRub(12399), centsToRub('123')]).toEqual([123, 0]);
    expect([rubToCents(12.341), rubToCents(1.1), rubToCents(null)]).toEqual([1235, 110, 0]);
    expect(NumberFormatter.convertRoublesToPennies(1.15)).toBe(115);
  });
});

it('formats numbers and weights', () => {
  const {format, formatWithOneFractionDigit} = NumberFormatter;
  expect([format(1.5), format(1234), formatWithOneFractionDigit(2)]).toEqual(['1,5', `1${_}234`, '2,0']);
  const weights = [
    convertGramsToKg(1500),
    convertGramsToKg(950, 2),
    convertGramsToKg(1450),
    convertGramsToKg(0),
  ];
  expect(weights).toEqual(['1.5', '0.95', '1.5', undefined]);
  expect([convertGramsToKg(NumberFormatter, 1500), convertGramsToKg(NumberFormatter, 2000)]).toEqual([
    '1,5',
    '2',
  ]);
});

it.each([
  ['per_item', 0, 3, '3 шт'],
  ['per_item', 0, 0, '1 шт'],
  ['per_pack', 0, 2, '2 уп'],
  ['something', 0, 2, '2 шт'],
  ['per_kilo', 500, 1, '500 г'],
  ['per_kilo', 500, 3, '1,5 кг'],
  ['per_kilo', 500, 0, '500 г'],
  ['per_kilo', 1500, 0, '1,5 кг'],
  ['per_kilo', undefined, 2, '2 шт'],
])('formats a quantity of %s', (priceType, gramsPerUnit, count, label) => {
  expect(getQuantityLabel({priceType, gramsPerUnit}, count)).toBe(label);
});

it('maps a code of the server by a table', () => {
  const table = {DELIVERY_BY_RETAILER: 'dbs', EMPTY: '', NONE: null, default: 'service'};
  expect(
    ['DELIVERY_BY_RETAILER', 'EMPTY', 'NONE', 'toString', null].map(code => chooseBy(code, table)),
  ).toEqual(['dbs', '', 'service', 'service', 'service']);
  expect(chooseBy('b', {a: 1})).toBeUndefined();
});

describe('dates', () => {
  beforeEach(() => {
    vi.useFakeTimers({now: new Date(2026, 4, 5, 12)});
  });
  afterEach(() => {
    vi.useRealTimers();
  });

  const at = (day: number, hour = 14) => new Date(2026, 4, day, hour);

  it('uses words for the days near today', () => {
    const {getDateWithTodayReplace, getRelativeDay, getRelativeDayFull} = dateFormatter;
    const days = [4, 5, 6, 7].map(day => at(day));
    expect(days.map(day => getDateWithTodayReplace(day))).toEqual(['4 мая', 'сегодня', 'завтра', '7 мая']);
    expect(getDateWithTodayReplace(at(4), true)).toBe('вчера');
    expect(days.map(getRelativeDay)).toEqual([
      'понедельник, 4 мая',
      'сегодня, 5 мая',
      'завтра, 6 мая',
      'четверг, 7 мая',
    ]);
    expect(days.map(getRelativeDayFull)).toEqual(['4 мая', 'сегодня, 5 мая', 'завтра, 6 мая', '7 мая']);
  });

  it('formats dates and ranges', () => {
    const range = [at(6), at(6, 16)] as const;
    expect(dateFormatter.getTimeRange(...range)).toBe('14:00–16:00');
    expect(dateFormatter.getDateRangeHumanFormat(...range)).toBe('завтра, 14:00–16:00');
    const inNextYear = [new Date(2027, 0, 2, 9), new Date(2027, 0, 2, 11)] as const;
    expect(dateFormatter.getDateRangeHumanFormat(...inNextYear)).toBe('2 января, 09:00–11:00');
    expect(dateFormatter.getNumericDate(at(5))).toBe('05.05.2026');
    expect(dateFormatter.getCurrentYearFullDate(new Date(2027, 0, 1))).toBe('1 января 2027');
    expect(dateFormatter.getDistanceToNowInMinutes(at(5).toISOString())).toBe(120);
    expect(dateFormatter('2026-05-09T10:00:00', 'dd.MM')).toBe('09.05');
  });

  it('returns an empty string for a missing or invalid date', () => {
    const {getDateRangeHumanFormat, getRelativeDay, getTimeRange, getCurrentYearFullDate} = dateFormatter;
    const texts = [dateFormatter('  ', 'dd.MM'), dateFormatter('soon', 'dd.MM'), getRelativeDay('soon')];
    expect([...texts, getTimeRange('', ''), getCurrentYearFullDate('soon'), fixingTimezone('soon')]).toEqual(
      Array(6).fill(''),
    );
    expect(getDateRangeHumanFormat(at(5), 'soon')).toBeUndefined();
  });
});

it.each([
  ['2024-05-01T10:00:00+03:00', 'Europe/Moscow', '2024-05-01T07:00:00.000Z'],
  ['2024-05-01T10:00:00+03:00', 'UTC', '2024-05-01T10:00:00.000Z'],
  ['2024-05-01T10:00:00+0300', 'Asia/Tashkent', '2024-05-01T05:00:00.000Z'],
  ['2024-05-01T10:00:00.000-03', 'UTC', '2024-05-01T10:00:00.000Z'],
  ['Wed May 01 2024 10:00:00 GMT+0300 (Moscow Standard Time)', 'Asia/Tashkent', '2024-05-01T05:00:00.000Z'],
  ['2024-05-01T10:00:00Z', 'Asia/Tashkent', '2024-05-01T10:00:00.000Z'],
  ['2024-05-01', 'UTC', '2024-05-01T00:00:00.000Z'],
])('moves %s to the clock of %s', (date, zone, moment) => {
  vi.stubEnv('TZ', zone);
  expect(fixingTimezone(date)).toBe(moment);
  const offset = new Date(moment).getTimezoneOffset() * 60_000;
  expect(fixingTimezone(date, offset)).toBe(moment);
});
