import * as z from '@lmco/core-schema';

/** Where an answer stands among its pages; the last one has no next page. */
export const MetaSchema = z.object({
  currentPage: z.number(),
  nextPage: z.nullable(z.number()),
  totalPages: z.number(),
  perPage: z.number(),
  totalCount: z.number(),
  hasPickupPoint: z.trifle(z.optional(z.boolean())),
});
export type Meta = z.infer<typeof MetaSchema>;
