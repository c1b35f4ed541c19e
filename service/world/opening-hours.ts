import {timestampOf, townTime} from '../time';

/**
 * As in "08:00" to "23:00". If the second time is earlier, the store closes after midnight. "00:00" to
 * "00:00" means around the clock.
 */
export type Day = readonly [opensAt: string, closesAt: string];

/** From Monday to Sunday. `null` means closed. */
export type Hours = readonly (Day | null)[];

export const daily = (opensAt: string, closesAt: string): Hours => Array(7).fill([opensAt, closesAt]);

export const weekly = (workdays: Day, saturday: Day | null, sunday: Day | null): Hours => [
  ...Array<Day>(5).fill(workdays),
  saturday,
  sunday,
];

export interface Shift {
  opensAt: number;
  closesAt: number;
}

/** Returns the current opening period, or the next one if the store is closed. */
export const shiftAt = (hours: Hours, now: number): Shift => {
  const {date, weekday} = townTime(now);
  // Yesterday's period may end after midnight.
  for (let later = -1; later <= 7; later++) {
    const day = hours[(weekday + later + 7) % 7];
    if (!day) continue;
    const [opens, closes] = day;
    const closesAt = timestampOf(date, closes, closes > opens ? later : later + 1);
    if (closesAt > now) return {opensAt: timestampOf(date, opens, later), closesAt};
  }
  throw new Error('A shop that never opens');
};

export const isOpen = (hours: Hours, now: number) => shiftAt(hours, now).opensAt <= now;
