import type {DateInput} from '@lmco/core-utils';
import {toDate} from '@lmco/core-utils';
import {getLatestDelivery} from '@lmco/utils-claims';
import {MS_IN_SEC} from './constants';
import type {PathData} from './records';
import {tMap} from './texts';

export {getPickupTime} from '@lmco/utils-claims';

/** Returns a text like "к 13:00". */
export const getDeliveryTime = (moment: DateInput): string =>
  tMap('map.by', {time: getLatestDelivery(moment)});

const TIME_ZONE_OFFSET = /([+-])(\d\d):?(\d\d)$/;

/**
 * Returns the time `seconds` from now by the clock and time zone of the server, like all times of a claim.
 * The phone's clock may be wrong. Returns undefined if `seconds` isn't a number.
 */
export const toServiceTime = (
  seconds: string,
  {pickupTimeAt = '', pickupTimeSec = ''}: Partial<Pick<PathData, 'pickupTimeAt' | 'pickupTimeSec'>>,
  phoneTime: number,
): string | undefined => {
  const serviceTime = toDate(pickupTimeAt).getTime() - Number.parseFloat(pickupTimeSec) * MS_IN_SEC;
  const now = Number.isNaN(serviceTime) ? phoneTime : serviceTime;
  const [zone = 'Z', sign, hours = 0, minutes = 0] = TIME_ZONE_OFFSET.exec(pickupTimeAt) ?? [];
  const offsetMs = (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -60_000 : 60_000);
  const localTime = new Date(now + Number.parseFloat(seconds) * MS_IN_SEC + offsetMs);
  return Number.isNaN(localTime.getTime()) ? undefined : localTime.toISOString().replace('Z', zone);
};
