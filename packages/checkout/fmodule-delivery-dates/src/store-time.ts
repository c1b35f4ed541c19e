import type {DateInput} from '@lmco/core-utils';
import {differenceInMinutes} from '@lmco/core-utils';
import type {PharmPickupInfo} from './server';

type StoreTime = Partial<Pick<PharmPickupInfo, 'todayStartsAt' | 'todayEndsAt' | 'nextDayStartsAt'>>;

const isPast = (time: string, now: DateInput): boolean => differenceInMinutes(time, now) <= 0;

/** Without its hours nobody knows, so it counts as closed. */
export const isStoreOpen = ({todayStartsAt, todayEndsAt}: StoreTime, now: DateInput): boolean =>
  Boolean(todayStartsAt && todayEndsAt) && isPast(todayStartsAt!, now) && !isPast(todayEndsAt!, now);

/** Minutes until it closes, or until it opens again. */
export const getFromNowToStoreTime = (store: StoreTime, now: DateInput): number | undefined => {
  const {todayStartsAt, todayEndsAt, nextDayStartsAt} = store;
  const isBeforeOpening = todayStartsAt !== undefined && !isPast(todayStartsAt, now);
  const next = isBeforeOpening ? todayStartsAt : isStoreOpen(store, now) ? todayEndsAt : nextDayStartsAt;
  return next === undefined ? undefined : differenceInMinutes(next, now);
};
