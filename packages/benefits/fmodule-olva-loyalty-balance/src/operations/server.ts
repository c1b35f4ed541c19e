import * as z from '@lmco/core-schema';

const OperationSchema = z.object({
  id: z.string(),
  kind: z.enum(['accrual', 'charge']),
  /** Whole bonuses, without a sign. */
  amount: z.number(),
  date: z.string(),
  /** Of an accrual that will come on that day. */
  isExpected: z.optional(z.boolean()),
  /** What it was for. */
  title: z.optional(z.string()),
});
export type Operation = z.infer<typeof OperationSchema>;

export const OperationsHttpSchema = {
  key: 'LoyaltyOperations',
  /** The newest first. */
  shape: z.object({operations: z.whatFits(OperationSchema)}),
};
export type OperationsAnswer = z.infer<typeof OperationsHttpSchema.shape>;
