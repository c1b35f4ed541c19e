import type {DateInput} from '@lmco/core-utils';
import {differenceInMinutes} from '@lmco/core-utils';
import type {PharmPickupInfo} from './server';

type StoreTime = Partial<Pick<PharmPickupInfo, 'todayStartsAt' | 'todayEndsAt' | 'nextDayStartsAt'>>;

const isPast = (time: string, now: DateInput): boolean => differenceInMinutes(time, now) <= 0;

/** Whether the store is open. Without known opening hours it counts as closed. */
export const isStoreOpen = ({todayStartsAt, todayEndsAt}: StoreTime, now: DateInput): boolean =>
  Boolean(todayStartsAt && todayEndsAt) && isPast(todayStartsAt!, now) && !isPast(todayEndsAt!, now);

/** Returns the minutes until the store closes, or until it opens again. */
export const getFromNowToStoreTime = (store: StoreTime, now: DateInput): number | undefined => {
  const {todayStartsAt, todayEndsAt, nextDayStartsAt} = store;
  const isBeforeOpening = todayStartsAt !== undefined && !isPast(todayStartsAt, now);
  const next = isBeforeOpening ? todayStartsAt : isStoreOpen(store, now) ? todayEndsAt : nextDayStartsAt;
  return next === undefined ? undefined : differenceInMinutes(next, now);
};
