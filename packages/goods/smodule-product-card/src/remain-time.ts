import {formatRemainTime} from '@lmco/smodule-promocode-timered-banner';

const SECONDS_IN_DAY = 86_400;

/** For example "03:24:59", by the clock of the customer's device. */
export const getTimeLeftToday = (now: Date): string =>
  formatRemainTime(
    (SECONDS_IN_DAY - (now.getHours() * 3600 + now.getMinutes() * 60 + now.getSeconds())) * 1000,
  );
