import * as z from '@lmco/core-schema';

const total = z.nullish(z.number());

export const LoyaltyStatisticsHttpSchema = {
  key: 'LoyaltyStatistics',
  /** The total of all bonuses received, and of those spent. */
  shape: z.object({accrualTotal: total, chargeTotal: total}),
};
export type LoyaltyStatistics = z.infer<typeof LoyaltyStatisticsHttpSchema.shape>;
