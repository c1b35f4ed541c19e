import type {DateInput} from '@lmco/core-utils';
import {convertDateByServerOffset} from '@lmco/core-utils';
import {dateFormatter} from '@lmco/utils-formatters';
import {getTimeRange} from './requests';
import {tMap} from './texts';

/** Minutes by which a courier may come earlier or later. */
const SPREAD = 5;
const STEP_MS = SPREAD * 60_000;

const toStep = (date: Date, round: (value: number) => number): Date =>
  new Date(round(date.getTime() / STEP_MS) * STEP_MS);

/** "12:10–12:25" */
export const getPickupTime = (moment: DateInput): string => {
  const {min, max} = getTimeRange(convertDateByServerOffset(moment), SPREAD);
  return dateFormatter.getTimeRange(toStep(min, Math.floor), toStep(max, Math.ceil));
};

/** "к 13:00" */
export const getDeliveryTime = (moment: DateInput): string =>
  tMap('map.by', {time: dateFormatter.getTime(toStep(convertDateByServerOffset(moment), Math.ceil))});
