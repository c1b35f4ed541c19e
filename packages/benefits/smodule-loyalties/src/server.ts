import * as z from '@lmco/core-schema';

const text = z.string();

/** The server's texts about an incident, by the place where they are shown. */
const InformingSchema = z.object({
  components: z.optional(
    z.object({
      balanceMain: z.optional(z.object({tooltip: text})),
      balanceProfile: z.optional(z.object({tooltip: text})),
      balanceModal: z.optional(z.object({title: text, subtitle: text})),
      chargeCheckout: z.optional(z.object({text, tooltip: z.optional(text), disabled: z.boolean()})),
    }),
  ),
});

const LoyaltySchema = z.object({
  loyaltyId: text,
  /** "registered", "not_registered", "no_olva_id" (joining requires the bank id) or "unavailable". */
  status: text,
  /** Only members have one. */
  balance: z.nullable(z.number()),
  informing: z.optional(InformingSchema),
});
export type LoyaltyDTO = z.infer<typeof LoyaltySchema>;

export const LoyaltiesHttpSchema = {
  key: 'Loyalties',
  shape: z.object({data: z.validItems(LoyaltySchema)}),
};
export type LoyaltiesAnswer = z.infer<typeof LoyaltiesHttpSchema.shape>;

export const LoyaltyBalanceHttpSchema = {
  key: 'LoyaltyBalance',
  shape: z.object({balance: z.object({amount: z.number()})}),
};
export type LoyaltyBalanceAnswer = z.infer<typeof LoyaltyBalanceHttpSchema.shape>;

export const RegistrationHttpSchema = {key: 'LoyaltyRegistration', shape: z.object({status: text})};
export type RegistrationAnswer = z.infer<typeof RegistrationHttpSchema.shape>;
