import * as z from '@lmco/core-schema';

const SaleBannerSchema = z.object({
  /** The URL of a picture. */
  logo: z.string(),
  title: z.string(),
  /** Double asterisks enclose the words to highlight. */
  text: z.string(),
  /** Sent if the cart has alcohol, which brings no bonuses. The banner then promises none. */
  noteForAlcohol: z.nullish(z.string()),
  /** How many bonuses the order would bring with the subscription. */
  precalculatedBonuses: z.number(),
});
export type SaleBanner = z.infer<typeof SaleBannerSchema>;

export const SaleBannerHttpSchema = {key: 'OlvaPrimeSaleBanner', shape: z.object({data: SaleBannerSchema})};
export type SaleBannerAnswer = z.infer<typeof SaleBannerHttpSchema.shape>;
