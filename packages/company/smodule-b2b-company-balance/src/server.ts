import * as z from '@lmco/core-schema';

export const BalanceHttpSchema = {
  key: 'B2BBalance',
  /** Roubles; below 0 is a debt. */
  shape: z.object({balance: z.number(), refreshedAt: z.catch(z.nullish(z.string()), null)}),
};
export type BalanceAnswer = z.infer<typeof BalanceHttpSchema.shape>;
