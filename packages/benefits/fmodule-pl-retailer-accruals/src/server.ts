import * as z from '@lmco/core-schema';

export const RetailerAccrualsHttpSchema = {
  key: 'RetailerAccruals',
  shape: z.object({
    title: z.string(),
    tooltipText: z.optional(z.string()),
    bonusesBlock: z.object({
      amount: z.number(),
      iconUrl: z.optional(z.string()),
      backgroundImageUrl: z.optional(z.string()),
    }),
  }),
};
export type Accruals = z.infer<typeof RetailerAccrualsHttpSchema.shape>;
