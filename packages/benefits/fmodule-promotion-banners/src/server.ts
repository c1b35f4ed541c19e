import * as z from '@lmco/core-schema';

const BannerSchema = z.object({
  title: z.string(),
  text: z.optional(z.string()),
  /** The link that a press opens. */
  link: z.optional(z.string()),
});

/** Banner types that have no content for this place are missing. */
export const PromoBannersHttpSchema = {
  key: 'OlvaLoyaltiesPromoBanners',
  shape: z.object({
    delayedAccruals: z.optional(BannerSchema),
    universalAnnounce: z.optional(BannerSchema),
  }),
};
export type PromoBanners = z.infer<typeof PromoBannersHttpSchema.shape>;
