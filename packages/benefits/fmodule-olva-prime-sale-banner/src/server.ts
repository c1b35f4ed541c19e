import * as z from '@lmco/core-schema';

const SaleBannerSchema = z.object({
  /** A picture's address. */
  logo: z.string(),
  title: z.string(),
  text: z.string(),
  /** How many bonuses the order would bring with the subscription. */
  precalculatedBonuses: z.number(),
});
export type SaleBanner = z.infer<typeof SaleBannerSchema>;

export const SaleBannerHttpSchema = {key: 'OlvaPrimeSaleBanner', shape: z.object({data: SaleBannerSchema})};
export type SaleBannerAnswer = z.infer<typeof SaleBannerHttpSchema.shape>;
