import {timeOn, townTime} from '../time';
import {instalments} from './payment-tools';

const PARTS = 4;
const DAYS_BETWEEN = 14;
const ROUBLE = 100;

/** Who pays in parts pays a quarter at once, and the rest in whole roubles every two weeks. Takes kopecks. */
export const scheduleOf = (sum: number, now: number) => {
  const {date} = townTime(now);
  const later = Math.floor(sum / PARTS / ROUBLE) * ROUBLE;
  return Array.from({length: PARTS}, (_, index) => ({
    date: townTime(timeOn(date, '12:00', index * DAYS_BETWEEN)).date,
    amount: (index === 0 ? sum - later * (PARTS - 1) : later) / 100,
  }));
};

/** Takes roubles. */
export const isPaidInParts = (sum: number, programme: keyof typeof instalments): boolean => {
  const {minPrice, maxPrice} = instalments[programme];
  return sum >= minPrice && sum <= maxPrice;
};
