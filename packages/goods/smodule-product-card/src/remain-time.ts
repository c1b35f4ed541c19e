import {formatRemainTime} from '@lmco/smodule-promocode-timered-banner';

const SECONDS_IN_DAY = 86_400;

/** "03:24:59", by the customer's own clock. */
export const getTimeLeftToday = (now: Date): string =>
  formatRemainTime(
    (SECONDS_IN_DAY - (now.getHours() * 3600 + now.getMinutes() * 60 + now.getSeconds())) * 1000,
  );
