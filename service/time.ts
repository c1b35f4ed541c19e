const HOUR_MS = 60 * 60_000;
export const DAY_MS = 24 * HOUR_MS;
/** The town's clocks never change between summer and winter. */
export const UTC_OFFSET_HOURS = 3;

export interface TownTime {
  /** "2026-03-05" */
  date: string;
  /** 0 is Monday. */
  weekday: number;
  /** "18:40" */
  time: string;
}

/** What calendar and clock show in the town. */
export const townTime = (now: number): TownTime => {
  const local = new Date(now + UTC_OFFSET_HOURS * HOUR_MS);
  const text = local.toISOString();
  return {date: text.slice(0, 10), weekday: (local.getUTCDay() + 6) % 7, time: text.slice(11, 16)};
};

/** The moment when they show that; days after the date can be added. */
export const timeOn = (date: string, time: string, daysLater = 0): number =>
  Date.parse(`${date}T${time}:00Z`) - UTC_OFFSET_HOURS * HOUR_MS + daysLater * DAY_MS;

/** The moment as the town's clocks write it, with their distance from UTC: "2026-03-05T18:40:00+03:00". */
export const townStamp = (time: number): string =>
  `${new Date(time + UTC_OFFSET_HOURS * HOUR_MS).toISOString().slice(0, 19)}+0${UTC_OFFSET_HOURS}:00`;

/** The day as the town's people name it: "14 января". */
export const townDay = (time: number): string =>
  new Date(time)
    .toLocaleDateString('ru', {day: 'numeric', month: 'long', timeZone: 'Europe/Moscow'})
    .replace(' ', '\u00a0');
