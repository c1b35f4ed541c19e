const HOUR_MS = 60 * 60_000;
export const DAY_MS = 24 * HOUR_MS;
/** The town has no daylight saving time. */
export const UTC_OFFSET_HOURS = 3;

export interface TownTime {
  /** As in "2026-03-05". */
  date: string;
  /** 0 is Monday. */
  weekday: number;
  /** As in "18:40". */
  time: string;
}

/** Returns the local date and time in the town. */
export const townTime = (now: number): TownTime => {
  const local = new Date(now + UTC_OFFSET_HOURS * HOUR_MS);
  const text = local.toISOString();
  return {date: text.slice(0, 10), weekday: (local.getUTCDay() + 6) % 7, time: text.slice(11, 16)};
};

/** Returns the timestamp of a local date and time, optionally some days later. */
export const timestampOf = (date: string, time: string, daysLater = 0): number =>
  Date.parse(`${date}T${time}:00Z`) - UTC_OFFSET_HOURS * HOUR_MS + daysLater * DAY_MS;

/** Formats a timestamp as local time with its UTC offset: "2026-03-05T18:40:00+03:00". */
export const formatTownTime = (time: number): string =>
  `${new Date(time + UTC_OFFSET_HOURS * HOUR_MS).toISOString().slice(0, 19)}+0${UTC_OFFSET_HOURS}:00`;

/** Formats a timestamp as a local day: "14 января". */
export const formatTownDay = (time: number): string =>
  new Date(time)
    .toLocaleDateString('ru', {day: 'numeric', month: 'long', timeZone: 'Europe/Moscow'})
    .replace(' ', '\u00a0');
