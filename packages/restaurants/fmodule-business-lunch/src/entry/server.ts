import * as z from '@lmco/core-schema';
import {BusinessLunchSchema} from '../shared/records';

export const ShelfResponseSchema = z.object({
  /** In the order in which they are shown. */
  shelves: z.validItems(BusinessLunchSchema),
  /** Number of all restaurants that offer combos there. */
  count: z.number(),
});
export const ShelfHttpSchema = {key: 'BusinessLunchShelf', shape: ShelfResponseSchema};
export type ShelfAnswer = z.infer<typeof ShelfResponseSchema>;
