import * as z from '@lmco/core-schema';

declare const seen: unique symbol;

/**
 * Kopecks that the customer has read before the press. Only a request can say so, and no money is taken without: whoever
 * writes the next request that charges is reminded of it by the types.
 */
export type SeenSum = number & {readonly [seen]: true};

export const seenKopecks = z.mapped(z.int(), kopecks => kopecks as SeenSum);
export const seenRoubles = z.mapped(z.number(), roubles => Math.round(roubles * 100) as SeenSum);
