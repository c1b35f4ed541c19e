const SECONDS_IN_DAY = 86_400;

/** By the customer's own clock. */
export const getSecondsLeftToday = (now: Date): number =>
  SECONDS_IN_DAY - (now.getHours() * 3600 + now.getMinutes() * 60 + now.getSeconds());

/** "03:24:59". */
export const writeRemainTime = (seconds: number): string =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60]
    .map(part => String(Math.floor(part)).padStart(2, '0'))
    .join(':');
