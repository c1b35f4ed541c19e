import * as z from '@lmco/core-schema';

declare const seen: unique symbol;

/**
 * A sum in kopecks that the customer saw before the press. Only a request can contain one, and every function
 * that charges money requires it. So the types remind the author of the next charging request.
 */
export type SeenSum = number & {readonly [seen]: true};

export const seenKopecks = z.mapped(z.int(), kopecks => kopecks as SeenSum);
export const seenRoubles = z.mapped(z.number(), roubles => Math.round(roubles * 100) as SeenSum);
