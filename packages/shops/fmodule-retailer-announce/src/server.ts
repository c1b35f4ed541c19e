import * as z from '@lmco/core-schema';

export const AnnounceHttpSchema = {
  key: 'RetailerAnnounce',
  shape: z.object({
    title: z.string(),
    description: z.string(),
    image: z.string(),
    /** May contain links: "Прочтите [link=https://…]правила[/link]". */
    hints: z.validItems(z.string()),
    addCardButton: z.object({title: z.string()}),
  }),
};
export type AnnounceContent = z.infer<typeof AnnounceHttpSchema.shape>;
