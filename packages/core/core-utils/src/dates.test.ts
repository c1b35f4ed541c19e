import {describe, expect, it, vi} from 'vitest';
import {
  convertDateByServerOffset,
  daysFromNow,
  differenceInCalendarDays,
  format,
  freshUntil,
  getDateFromString,
  toDate,
} from './dates';

const ZONES = ['Europe/Moscow', 'UTC', 'Asia/Vladivostok', 'America/New_York'];

describe.each(ZONES)('in time zone %s', zone => {
  it('shows a server time as the server wrote it', () => {
    vi.stubEnv('TZ', zone);
    for (const text of ['2024-05-01T10:00:00+03:00', '2024-05-01 10:00:00.000 -0500', '2024-05-01T10:00'])
      expect(format(convertDateByServerOffset(text), 'd MMMM, HH:mm')).toBe('1 мая, 10:00');
  });

  it('reads a UTC time as an exact moment', () => {
    vi.stubEnv('TZ', zone);
    const moment = Date.UTC(2024, 4, 1, 10, 0, 0, 123);
    expect(convertDateByServerOffset('2024-05-01T10:00:00.123456Z').getTime()).toBe(moment);
    expect(toDate('2024-05-01T13:00:00.123+03:00').getTime()).toBe(moment);
  });

  it('keeps a date without a time on its day', () => {
    vi.stubEnv('TZ', zone);
    const day = new Date(2024, 2, 5);
    expect([toDate('2024-03-05'), getDateFromString('05.03.2024'), getDateFromString('05-03-2024')]).toEqual([
      day,
      day,
      day,
    ]);
  });

  it.each([
    ['2024-05-01T23:50:00+03:00', '2024-05-01T23:55:00+03:00', 0],
    ['2024-05-01T23:50:00+03:00', '2024-05-02T00:30:00+03:00', 1],
    ['2024-05-02T00:10:00+03:00', '2024-05-02T00:30:00+03:00', 0],
    ['2024-05-02T00:10:00+03:00', '2024-05-01T23:55:00+03:00', -1],
    ['2024-05-01T23:50:00+03:00', '2024-05-02T08:00:00+10:00', 0],
  ])('at %s, counts the days until %s in the time zone of the date', (now, text, days) => {
    vi.stubEnv('TZ', zone);
    expect(daysFromNow(convertDateByServerOffset(text), toDate(now))).toBe(days);
  });

  it('counts midnights, not hours', () => {
    vi.stubEnv('TZ', zone);
    const count = (date: string, other: string) => differenceInCalendarDays(date, other);
    expect(count('2024-03-11T00:05:00', '2024-03-10T23:55:00')).toBe(1);
    expect(count('2024-03-10T23:55:00', '2024-03-10T00:05:00')).toBe(0);
    // New York switches to daylight saving time in between.
    expect(count('2024-03-01', '2024-04-01')).toBe(-31);
  });
});

it.each([
  ['at noon for as long as it is given', 12, 12 * 60 + 15],
  ['shortly before midnight until then', 23.9, 24 * 60],
])('keeps loaded data fresh %s', (_, hour, minutes) => {
  const at = (minute: number) => new Date(2027, 11, 31, 0, minute).getTime();
  expect(freshUntil(at(hour * 60), 15 * 60_000)).toBe(at(minutes));
});

it('formats by pattern, and returns an empty string for an invalid date', () => {
  const date = new Date(2026, 4, 5, 9, 7, 3);
  const written = ['dd.MM', 'dd.MM.yyyy', 'H:mm', 'HH:mm:ss', 'LLLL yy', "EEEE 'в' H"].map(pattern =>
    format(date, pattern),
  );
  expect(written).toEqual(['05.05', '05.05.2026', '9:07', '09:07:03', 'май 26', 'вторник в 9']);
  expect(format('soon', 'dd.MM')).toBe('');
});
