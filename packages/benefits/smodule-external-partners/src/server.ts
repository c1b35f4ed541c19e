import * as z from '@lmco/core-schema';

const text = z.string();

/** Others have kinds of their own. */
export const EExternalPartnerKind = {OLVA_PRIME: 'olva_prime'} as const;

const ExternalPartnerServiceSchema = z.object({
  id: z.number(),
  name: text,
  kind: z.optional(text),
  text,
  description: z.nullish(text),
  /** For a subscription, where it is managed. */
  link: text,
  logoUrl: z.nullable(text),
  discountType: text,
  /** The customer's own, with this partner. */
  subscription: z.optional(
    z.object({
      id: text,
      active: z.boolean(),
      beginsDate: text,
      expiredDate: text,
      packetName: z.optional(z.enum(['prime_basic', 'prime_plus', 'prime_family', 'prime_youth'])),
    }),
  ),
  promoDiscount: z.optional(
    z.object({
      text,
      promocode: text,
      description: z.optional(z.object({title: z.optional(text), text: z.optional(text)})),
    }),
  ),
  promoIncreasedCashback: z.optional(z.object({description: z.object({title: text, text})})),
});
export type ExternalPartnerService = z.infer<typeof ExternalPartnerServiceSchema>;

export const ExternalPartnersHttpSchema = {
  key: 'ExternalPartners',
  shape: z.object({services: z.whatFits(ExternalPartnerServiceSchema)}),
};
export type ExternalPartnersAnswer = z.infer<typeof ExternalPartnersHttpSchema.shape>;
