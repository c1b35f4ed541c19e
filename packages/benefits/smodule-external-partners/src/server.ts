import * as z from '@lmco/core-schema';

const text = z.string();

/** Other partners have other kinds. */
export const EExternalPartnerKind = {OLVA_PRIME: 'olva_prime'} as const;

export const EExternalPartnerPacketName = {
  PRIME_BASIC: 'prime_basic',
  PRIME_PLUS: 'prime_plus',
  PRIME_FAMILY: 'prime_family',
  PRIME_YOUTH: 'prime_youth',
} as const;

/** The type of the token that identifies an advertiser in the register of advertisements. */
export const EAdvertiserTokenType = {ERID: 'ERID'} as const;

const ExternalPartnerServiceSchema = z.object({
  id: z.number(),
  name: text,
  kind: z.optional(text),
  text,
  description: z.nullish(text),
  /** For a subscription, the page that manages it. */
  link: text,
  logoUrl: z.nullable(text),
  discountType: text,
  /** The customer's own subscription with this partner. */
  subscription: z.optional(
    z.object({
      id: text,
      active: z.boolean(),
      beginsDate: text,
      expiredDate: text,
      packetName: z.optional(z.enum(EExternalPartnerPacketName)),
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
  shape: z.object({services: z.validItems(ExternalPartnerServiceSchema)}),
};
export type ExternalPartnersAnswer = z.infer<typeof ExternalPartnersHttpSchema.shape>;
