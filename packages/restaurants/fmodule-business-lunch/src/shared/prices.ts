import {sumRoubles} from '@lmco/core-utils';

/** Returns `undefined` if one of the prices is unknown, because the sum would be too low. */
export const sumPrices = (prices: readonly (number | undefined)[]): number | undefined => {
  const known = prices.filter(price => price !== undefined);
  return known.length === prices.length ? sumRoubles(known) : undefined;
};
