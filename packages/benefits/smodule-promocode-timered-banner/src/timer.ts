import type {BannerConfig, BannerEnv} from './state';

export const ZERO_TIMER_TEXT = '00:00:00';
export const MILLISEC_IN_SEC = 1000;
const PERCENTAGE_MULTIPLICATOR = 100;
const TIME_FACTOR = 60;

interface Timer {
  readonly timerSeconds: number;
  /** `null` if the customer hasn't seen the banner yet. In this case all of its time is left. */
  readonly firstViewMillisec: number | null;
  readonly now: number;
}

export const calculateRemainMillisec = ({timerSeconds, firstViewMillisec, now}: Timer): number =>
  (firstViewMillisec ?? now) + timerSeconds * MILLISEC_IN_SEC - now;

export const calculateRemainPercent = (timer: Timer): number =>
  (calculateRemainMillisec(timer) / (timer.timerSeconds * MILLISEC_IN_SEC)) * PERCENTAGE_MULTIPLICATOR;

/**
 * Returns a text like "03:24:59". A second that has started counts as a whole one, otherwise the last second
 * would show as zero.
 */
export const formatRemainTime = (milliseconds: number): string => {
  if (milliseconds <= 0) return ZERO_TIMER_TEXT;
  const seconds = Math.ceil(milliseconds / MILLISEC_IN_SEC);
  return [seconds / TIME_FACTOR ** 2, (seconds / TIME_FACTOR) % TIME_FACTOR, seconds % TIME_FACTOR]
    .map(part => String(Math.floor(part)).padStart(2, '0'))
    .join(':');
};

/**
 * Whether to show the banner. It is hidden if the customer already has the code, or if the code wouldn't work
 * for them.
 */
export const hasToDisplayBanner = (
  {promoCodes, completedOrdersCount}: BannerEnv,
  {promocode, maxCompletedOrders = Number.POSITIVE_INFINITY}: BannerConfig,
): boolean =>
  !promoCodes.applied &&
  promoCodes.copied?.toLowerCase() !== promocode.toLowerCase() &&
  completedOrdersCount <= maxCompletedOrders;
