import type {Schedule} from './server';
import {t} from './texts';

/** In the order of `Date.getDay()`. */
const DAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;
/** In the order of a timetable. */
const WEEK: readonly string[] = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'];

const isDay = (name: string): name is (typeof DAYS)[number] => WEEK.includes(name);

export type ScheduleRow = {
  readonly name: string;
  readonly dayName: string;
  readonly workingHoursDescription: string;
  readonly title: string;
  readonly isNow: boolean;
};

/** Returns a row for each opening time of a place, starting on Monday. */
export const makeSchedule = (schedule: Schedule, date: Date): readonly ScheduleRow[] =>
  Object.entries(schedule)
    .flatMap(([day, {workingHours = []}]): readonly ScheduleRow[] => {
      const name = day.toLowerCase();
      if (!isDay(name)) return [];
      const dayName = t(`days.${name}`);
      return workingHours.map(({from, to}) => {
        const workingHoursDescription = `${from}-${to}`;
        const title = `${dayName} ${workingHoursDescription}`;
        return {name, dayName, workingHoursDescription, title, isNow: DAYS[date.getDay()] === name};
      });
    })
    .sort((one, other) => WEEK.indexOf(one.name) - WEEK.indexOf(other.name));
