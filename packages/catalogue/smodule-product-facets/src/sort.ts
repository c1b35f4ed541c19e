import * as z from '@lmco/core-schema';

export const ESortKey = {
  POPULARITY: 'popularity',
  PRICE_ASC: 'price_asc',
  PRICE_DESC: 'price_desc',
  UNIT_PRICE_ASC: 'unit_price_asc',
} as const;
export type ESortKey = (typeof ESortKey)[keyof typeof ESortKey];

/** Sort order of a list that the customer hasn't sorted yet. */
export const INITIAL_SORT_KEY = ESortKey.POPULARITY;

/** A sort order that the server offers for a list. */
export const SortSchema = z.object({
  key: z.enum(ESortKey),
  name: z.string(),
  order: z.enum(['asc', 'desc']),
  active: z.boolean(),
});
export type SortOption = z.infer<typeof SortSchema>;
