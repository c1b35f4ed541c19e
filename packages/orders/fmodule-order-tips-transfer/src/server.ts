import * as z from '@lmco/core-schema';

/** The state of a transfer. */
export const TipsTransferHttpSchema = {
  key: 'TipsTransfer',
  shape: z.object({
    tipsTransfer: z.object({
      state: z.enum(['done', 'in_progress', 'needs_confirmation', 'refused']),
      /** The page where the bank asks for its code. */
      confirmationUrl: z.nullish(z.string()),
      /** Set only if the transfer was refused. */
      failReason: z.optional(
        z.catch(
          z.nullable(z.enum(['order_not_completed', 'not_enabled', 'withdrawn', 'fee_changed', 'payment'])),
          null,
        ),
      ),
    }),
  }),
};
export type TipsTransferAnswer = z.infer<typeof TipsTransferHttpSchema.shape>;
export type FailReason = NonNullable<TipsTransferAnswer['tipsTransfer']['failReason']>;
