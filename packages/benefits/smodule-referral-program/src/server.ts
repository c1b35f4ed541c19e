import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const bannerPath = endpoint`referral_program/banner`;
export const screenPath = endpoint`referral_program`;

export const ReferralBannerHttpSchema = {
  key: 'ReferralProgramBanner',
  shape: z.nullable(z.object({title: z.string(), description: z.string(), imageUrl: z.optional(z.string())})),
};
export type ReferralBanner = z.infer<typeof ReferralBannerHttpSchema.shape>;

export const ReferralScreenHttpSchema = {
  key: 'ReferralProgram',
  shape: z.object({
    headerTitle: z.string(),
    /** The first text describes the programme. The others are its conditions. */
    terms: z.optional(z.validItems(z.string())),
    /** Missing if the customer can't invite anyone yet. */
    code: z.nullish(z.string()),
    /** A page that tells the friend how to use the code. */
    inviteUrl: z.nullish(z.string()),
    inviteLimitExceeded: z.boolean(),
    /** Promo codes that the customer has received for inviting friends. */
    giftPromocodes: z.optional(
      z.validItems(
        z.object({
          active: z.boolean(),
          value: z.string(),
          title: z.string(),
          description: z.string(),
          endsAt: z.string(),
          deliveryType: z.string(),
        }),
      ),
    ),
  }),
};
export type ReferralScreen = z.infer<typeof ReferralScreenHttpSchema.shape>;
export type GiftPromocode = NonNullable<ReferralScreen['giftPromocodes']>[number];
