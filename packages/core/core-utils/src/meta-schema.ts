import * as z from '@lmco/core-schema';

/** Pagination of a response. The last page has no `nextPage`. */
export const MetaSchema = z.object({
  currentPage: z.number(),
  nextPage: z.nullable(z.number()),
  totalPages: z.number(),
  perPage: z.number(),
  totalCount: z.number(),
  hasPickupPoint: z.ignoreIfInvalid(z.optional(z.boolean())),
});
export type Meta = z.infer<typeof MetaSchema>;
