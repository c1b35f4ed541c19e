import {capitalizeFirstLetter, format} from '@lmco/core-utils';
import {ISO_TIMEZONE, TIME_FORMAT} from '@lmco/utils-formatters';
import type {WorkScheduleDTO} from './server';
import {t} from './texts';

const DAYS = [
  ['monday', 'Понедельник', 'Monday'],
  ['tuesday', 'Вторник', 'Tuesday'],
  ['wednesday', 'Среда', 'Wednesday'],
  ['thursday', 'Четверг', 'Thursday'],
  ['friday', 'Пятница', 'Friday'],
  ['saturday', 'Суббота', 'Saturday'],
  ['sunday', 'Воскресенье', 'Sunday'],
] as const;

type Day = (typeof DAYS)[number];

/** "10:00–23:00" for each day that isn't off. */
export type WorkSchedules = {readonly [Name in Day[0]]?: string | undefined};

/** Returns the local time of the restaurant, whatever the phone's time zone is. */
const formatLocalTime = (time: string): string => format(time.replace(ISO_TIMEZONE, ''), TIME_FORMAT);

export const mapWorkSchedules = (
  schedules: readonly WorkScheduleDTO[] | null | undefined,
): WorkSchedules | undefined => {
  if (!schedules) return undefined;
  const hoursOf = (name: string): string | undefined =>
    schedules.reduce<string | undefined>((found, {weekDay, dayOff, startsAt, endsAt}) => {
      if (weekDay !== name || dayOff) return found;
      const [from, to] = [formatLocalTime(startsAt), formatLocalTime(endsAt)];
      return from && to ? `${from}–${to}` : found;
    }, undefined);
  return Object.fromEntries(DAYS.map(([day, name]) => [day, hoursOf(name)]));
};

export type DaySchedules = {readonly [Name in Day[0] as `${Name}Schedule`]?: string | undefined};

type ScheduleLine = {
  /** For example "Пн–пт". */
  readonly days: string;
  /** `undefined` if the restaurant is closed on these days. */
  readonly time: string | undefined;
};

/** The week in a few lines. Consecutive days with the same hours share a line. */
export const mapRestaurantSchedule = (hours: DaySchedules, isShortened: boolean): readonly ScheduleLine[] => {
  const groups: {first: Day; last?: Day; time: string | undefined}[] = [];
  for (const day of DAYS) {
    const time = hours[`${day[0]}Schedule`];
    const group = groups.at(-1);
    if (group && group.time === time) group.last = day;
    else groups.push({first: day, time});
  }
  const form = isShortened && groups.some(({last}) => last) ? 'shortened' : 'nominative';
  const nameOf = ([, , name]: Day) => t(`restaurantSchedule.dates.day.${form}.${name}`);
  return groups.map(({first, last, time}) => ({
    days: capitalizeFirstLetter([first, ...(last ? [last] : [])].map(nameOf).join('–').toLowerCase()),
    time,
  }));
};
