import * as z from '@lmco/core-schema';

const text = z.string();
const line = z.optional(z.string());

const BannerSchema = z.object({
  icon: line,
  title: line,
  titleIcon: line,
  description: line,
  descriptionIcon: line,
});
export type LoyaltyInfoBanner = z.infer<typeof BannerSchema>;

const UrlsSchema = z.object({
  PERSONAL_AGREEMENT_URL: line,
  PERSONAL_DATA_PROCESSING_URL: line,
  MARKETING_AGREEMENT_URL: line,
  HOW_TO_URL: line,
});
export type OlvaLoyaltyUrls = z.infer<typeof UrlsSchema>;

/** The texts for customers with the same status in the programme. */
const StatusInfoSchema = z.object({
  type: z.optional(z.enum(['redesign_registration_flow', 'default'])),
  title: text,
  buttonTitle: text,
  description: line,
  banners: z.optional(z.validItems(BannerSchema)),
  urls: z.optional(UrlsSchema),
  subscription: z.optional(
    z.object({
      active: z.boolean(),
      text,
      type: z.optional(z.enum(['prime_plus', 'prime_basic'])),
      expiredAt: line,
      /** A text about the end of the subscription, ready to be shown. */
      expirationSubtitle: line,
    }),
  ),
  notifications: z.optional(z.object({registrationWorks: text})),
  bottomsheet: z.optional(
    z.object({title: text, description: text, icon: line, background: text, backgroundCompact: text}),
  ),
  warning: z.optional(z.object({title: line, description: line})),
  additionalInfo: z.optional(z.object({description: text})),
  retailersBanner: z.optional(z.object({title: text, description: text, icon: text, background: text})),
  modalAgreementStep: z.mustBeValid(z.optional(z.object({title: text}))),
});
export type OlvaLoyaltyStatusInfo = z.infer<typeof StatusInfoSchema>;

export const OlvaLoyaltyInfoHttpSchema = {
  key: 'OlvaLoyaltyInfo',
  shape: z.object({
    registered: StatusInfoSchema,
    notRegistered: StatusInfoSchema,
    noOlvaId: StatusInfoSchema,
  }),
};
export type OlvaLoyaltyInfo = z.infer<typeof OlvaLoyaltyInfoHttpSchema.shape>;
