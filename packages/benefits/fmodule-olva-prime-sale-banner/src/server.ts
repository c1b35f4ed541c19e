import * as z from '@lmco/core-schema';

const SaleBannerSchema = z.object({
  /** A picture's address. */
  logo: z.string(),
  title: z.string(),
  /** What matters in it stands between double asterisks. */
  text: z.string(),
  /** Comes with alcohol, which brings no bonuses: then nothing is promised. */
  noteForAlcohol: z.nullish(z.string()),
  /** How many bonuses the order would bring with the subscription. */
  precalculatedBonuses: z.number(),
});
export type SaleBanner = z.infer<typeof SaleBannerSchema>;

export const SaleBannerHttpSchema = {key: 'OlvaPrimeSaleBanner', shape: z.object({data: SaleBannerSchema})};
export type SaleBannerAnswer = z.infer<typeof SaleBannerHttpSchema.shape>;
