import * as z from '@lmco/core-schema';

export const LadderHttpSchema = {
  key: 'CashbackLadder',
  shape: z.object({
    /** Where the order stands: 1.5 is half-way from the second level to the third. */
    progress: z.number(),
    /** "3%" */
    levels: z.array(z.string()),
    /** What the order brings as it is. */
    text: z.string(),
    /** Roubles from which on it is more. */
    nextLevelFrom: z.optional(z.number()),
  }),
};
export type Ladder = z.infer<typeof LadderHttpSchema.shape>;
