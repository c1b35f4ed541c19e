import * as z from '@lmco/core-schema';

const total = z.nullish(z.number());

export const LoyaltyStatisticsHttpSchema = {
  key: 'LoyaltyStatistics',
  /** What has come in all, and what was spent of it. */
  shape: z.object({accrualTotal: total, chargeTotal: total}),
};
export type LoyaltyStatistics = z.infer<typeof LoyaltyStatisticsHttpSchema.shape>;
