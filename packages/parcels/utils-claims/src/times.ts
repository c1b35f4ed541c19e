import type {DateInput} from '@lmco/core-utils';
import {addMinutes, convertDateByServerOffset} from '@lmco/core-utils';
import {dateFormatter} from '@lmco/utils-formatters';

/** A courier comes so many minutes earlier or later than expected. */
const ETA_INTERVAL_MINUTES = 5;
const STEP_MS = ETA_INTERVAL_MINUTES * 60_000;

const toStep = (date: Date, round: (value: number) => number): Date =>
  new Date(round(date.getTime() / STEP_MS) * STEP_MS);

/** "12:10–12:25", before the order as after it. */
export const getPickupTime = (moment: DateInput): string => {
  const date = convertDateByServerOffset(moment);
  return dateFormatter.getTimeRange(
    toStep(addMinutes(date, -ETA_INTERVAL_MINUTES), Math.floor),
    toStep(addMinutes(date, ETA_INTERVAL_MINUTES), Math.ceil),
  );
};

/** "13:00" at the latest. */
export const getLatestDelivery = (moment: DateInput): string =>
  dateFormatter.getTime(toStep(convertDateByServerOffset(moment), Math.ceil));
