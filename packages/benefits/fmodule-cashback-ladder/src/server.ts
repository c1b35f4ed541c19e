import * as z from '@lmco/core-schema';

export const LadderHttpSchema = {
  key: 'CashbackLadder',
  shape: z.object({
    /** Position on the ladder: 1.5 is half-way from the second level to the third. */
    progress: z.number(),
    /** For example "3%". */
    levels: z.array(z.string()),
    /** Text about the cashback for the order as it is now. */
    text: z.string(),
    /** The order total from which the next level applies, in roubles. */
    nextLevelFrom: z.optional(z.number()),
  }),
};
export type Ladder = z.infer<typeof LadderHttpSchema.shape>;
