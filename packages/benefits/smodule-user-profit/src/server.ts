import * as z from '@lmco/core-schema';

export const UserProfitHttpSchema = {
  key: 'UserProfit',
  shape: z.object({
    /** `null` if the customer hasn't saved anything yet. */
    profit: z.nullable(z.object({firstShippingText: z.string(), profitTotalText: z.string()})),
    profitAchievements: z.object({
      button: z.object({title: z.string(), subtitle: z.nullable(z.string())}),
      profitDescription: z.string(),
      profitPlaceholder: z.string(),
    }),
  }),
};
export type UserProfit = z.infer<typeof UserProfitHttpSchema.shape>;
