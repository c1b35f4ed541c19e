import type {DateInput} from '@lmco/core-utils';
import {toDate} from '@lmco/core-utils';
import {getLatestDelivery} from '@lmco/utils-claims';
import {MS_IN_SEC} from './constants';
import type {PathData} from './records';
import {tMap} from './texts';

export {getPickupTime} from '@lmco/utils-claims';

/** "к 13:00" */
export const getDeliveryTime = (moment: DateInput): string =>
  tMap('map.by', {time: getLatestDelivery(moment)});

const ZONE = /([+-])(\d\d):?(\d\d)$/;

/**
 * The moment so many seconds from now, as the service writes its own times: the phone's clock may go by another town, or
 * wrong, and a courier who has been called is told of by the service. Nothing where the seconds can't be read.
 */
export const writeMoment = (
  seconds: string,
  {pickupTimeAt = '', pickupTimeSec = ''}: Partial<Pick<PathData, 'pickupTimeAt' | 'pickupTimeSec'>>,
  phoneTime: number,
): string | undefined => {
  const serviceTime = toDate(pickupTimeAt).getTime() - Number.parseFloat(pickupTimeSec) * MS_IN_SEC;
  const now = Number.isNaN(serviceTime) ? phoneTime : serviceTime;
  const [zone = 'Z', sign, hours = 0, minutes = 0] = ZONE.exec(pickupTimeAt) ?? [];
  const ahead = (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -60_000 : 60_000);
  const onTheWall = new Date(now + Number.parseFloat(seconds) * MS_IN_SEC + ahead);
  return Number.isNaN(onTheWall.getTime()) ? undefined : onTheWall.toISOString().replace('Z', zone);
};
