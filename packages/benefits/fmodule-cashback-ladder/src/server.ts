import * as z from '@lmco/core-schema';

export const LadderHttpSchema = {
  key: 'CashbackLadder',
  shape: z.object({
    /** Where the order stands: 1.5 is half-way from the second level to the third. */
    progress: z.number(),
    /** "3%" */
    levels: z.array(z.string()),
    text: z.string(),
  }),
};
export type Ladder = z.infer<typeof LadderHttpSchema.shape>;
