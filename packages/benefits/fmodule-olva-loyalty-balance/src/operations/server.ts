import * as z from '@lmco/core-schema';

const OperationSchema = z.object({
  id: z.string(),
  kind: z.enum(['accrual', 'charge']),
  /** A whole number, without a sign. */
  amount: z.number(),
  date: z.string(),
  /** True for bonuses that will arrive on `date`. */
  isExpected: z.optional(z.boolean()),
  /** What the bonuses were for. */
  title: z.optional(z.string()),
});
export type Operation = z.infer<typeof OperationSchema>;

/** The newest operation is first. */
export const OperationsSchema = z.object({operations: z.validItems(OperationSchema)});
export type OperationsAnswer = z.infer<typeof OperationsSchema>;
