import * as z from '@lmco/core-schema';

/** The fields of a place that are needed to determine the region. */
export const DivisionsHttpSchema = {
  key: 'PlaceDivisions',
  shape: z.object({
    result: z.optional(
      z.object({
        items: z.validItems(
          z.object({adm_div: z.optional(z.validItems(z.object({type: z.string(), name: z.string()})))}),
        ),
      }),
    ),
  }),
};
export type DivisionsAnswer = z.infer<typeof DivisionsHttpSchema.shape>;
