import {timestampOf, townTime} from '../time';
import {instalments} from './payment-tools';

const PARTS = 4;
const DAYS_BETWEEN = 14;
const ROUBLE = 100;

/** Returns the four instalments of a sum in kopecks: a quarter now, then whole roubles every two weeks. */
export const scheduleOf = (sum: number, now: number) => {
  const {date} = townTime(now);
  const later = Math.floor(sum / PARTS / ROUBLE) * ROUBLE;
  return Array.from({length: PARTS}, (_, index) => ({
    date: townTime(timestampOf(date, '12:00', index * DAYS_BETWEEN)).date,
    amount: (index === 0 ? sum - later * (PARTS - 1) : later) / 100,
  }));
};

/** `sum` is in roubles. */
export const isPaidInParts = (sum: number, programme: keyof typeof instalments): boolean => {
  const {minPrice, maxPrice} = instalments[programme];
  return sum >= minPrice && sum <= maxPrice;
};
