import * as z from '@lmco/core-schema';

const BannerSchema = z.object({
  title: z.string(),
  text: z.optional(z.string()),
  /** To where a press leads. */
  link: z.optional(z.string()),
});

/** A kind that has nothing to say here is missing. */
export const PromoBannersHttpSchema = {
  key: 'OlvaLoyaltiesPromoBanners',
  shape: z.object({
    delayedAccruals: z.optional(BannerSchema),
    universalAnnounce: z.optional(BannerSchema),
  }),
};
export type PromoBanners = z.infer<typeof PromoBannersHttpSchema.shape>;
