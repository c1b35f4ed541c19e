import * as z from '@lmco/core-schema';

export const ExtraBonusesHttpSchema = {
  key: 'PrecalculatedExtraOlvaBonuses',
  shape: z.object({
    amount: z.number(),
    title: z.string(),
    subtitle: z.string(),
    tooltip: z.nullish(
      z.object({text: z.string(), link: z.nullish(z.object({text: z.string(), url: z.string()}))}),
    ),
  }),
};
export type ExtraBonuses = z.infer<typeof ExtraBonusesHttpSchema.shape>;
