import type {DateInput} from '@lmco/core-utils';
import {addMinutes, convertDateByServerOffset} from '@lmco/core-utils';
import {dateFormatter} from '@lmco/utils-formatters';

/** The courier may arrive this much earlier or later than estimated. */
const ETA_INTERVAL_MINUTES = 5;
const ETA_INTERVAL_MS = ETA_INTERVAL_MINUTES * 60_000;

const toStep = (date: Date, round: (value: number) => number): Date =>
  new Date(round(date.getTime() / ETA_INTERVAL_MS) * ETA_INTERVAL_MS);

/** Returns a time range like "12:10–12:25". The checkout and the claim's page show the same one. */
export const getPickupTime = (moment: DateInput): string => {
  const date = convertDateByServerOffset(moment);
  return dateFormatter.getTimeRange(
    toStep(addMinutes(date, -ETA_INTERVAL_MINUTES), Math.floor),
    toStep(addMinutes(date, ETA_INTERVAL_MINUTES), Math.ceil),
  );
};

/** Returns the latest delivery time, for example "13:00". */
export const getLatestDelivery = (moment: DateInput): string =>
  dateFormatter.getTime(toStep(convertDateByServerOffset(moment), Math.ceil));
