import type {DateInput} from '@lmco/core-utils';
import {getLatestDelivery} from '@lmco/utils-claims';
import {tMap} from './texts';

export {getPickupTime} from '@lmco/utils-claims';

/** "к 13:00" */
export const getDeliveryTime = (moment: DateInput): string =>
  tMap('map.by', {time: getLatestDelivery(moment)});
