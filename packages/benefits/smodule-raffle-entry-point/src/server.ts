import * as z from '@lmco/core-schema';

/** The raffle's banner in one place of the app. */
const BannerSchema = z.object({
  title: z.string(),
  subTitle: z.optional(z.string()),
  backgroundColors: z.validItems(z.string()),
  progress: z.object({
    /** In percent. */
    value: z.number(),
    barColor: z.string(),
    description: z.optional(z.string()),
    currencyIcon: z.string(),
  }),
  imageLink: z.string(),
  backgroundImage: z.optional(z.string()),
  deeplink: z.string(),
  baseTextColor: z.string(),
  label: z.object({backgroundColor: z.string(), textColor: z.string(), text: z.string()}),
});
export type RaffleBanner = z.infer<typeof BannerSchema>;

const ProductBannerSchema = z.object({
  title: z.string(),
  backgroundColors: z.validItems(z.string()),
  imageLink: z.nullable(z.string()),
  deeplink: z.string(),
  /** Products with one of these badges take part. */
  badgesIds: z.validItems(z.string()),
});

export const RaffleInfoSchema = {
  key: 'raffle_entry_point',
  shape: z.object({
    productCard: z.optional(ProductBannerSchema),
    profile: z.optional(BannerSchema),
    mainMain: z.optional(BannerSchema),
  }),
};
export type RaffleInfo = z.infer<typeof RaffleInfoSchema.shape>;
export type EntryPointName = keyof RaffleInfo;
