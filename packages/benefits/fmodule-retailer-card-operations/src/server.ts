import * as z from '@lmco/core-schema';

export const ProgrammeInfoHttpSchema = {
  key: 'RetailerCardInfo',
  shape: z.object({
    title: z.string(),
    description: z.string(),
    image: z.string(),
    /** With links: "Прочтите [link=https://…]правила[/link]". */
    hints: z.optional(z.whatFits(z.string())),
    addCardButton: z.object({title: z.string()}),
    feedbacks: z.object({deleteCardSuccess: z.string(), addCardSuccess: z.optional(z.string())}),
  }),
};
export type ProgrammeInfo = z.infer<typeof ProgrammeInfoHttpSchema.shape>;
