import * as z from '@lmco/core-schema';

const RetailerLoyaltySchema = z.object({
  loyaltySlug: z.string(),
  loyaltyName: z.string(),
  retailerSlugs: z.validItems(z.string()),
  /** "registered" once the customer's card is added. */
  status: z.string(),
  /**
   * "BY_PHONE" if the card is found by the customer's phone number. Otherwise it is found by its own number.
   */
  registrationFlow: z.string(),
  /** Whether the bonuses for an order are known before it is placed. */
  precalcBonuses: z.optional(z.boolean()),
});
/** A retailer's own loyalty programme, and the customer's status in it. */
export type RetailerLoyalty = z.infer<typeof RetailerLoyaltySchema>;

export const RetailerLoyaltiesHttpSchema = {
  key: 'RetailerLoyalties',
  shape: z.object({loyalties: z.validItems(RetailerLoyaltySchema)}),
};
export type LoyaltiesAnswer = z.infer<typeof RetailerLoyaltiesHttpSchema.shape>;

export const RetailerLoyaltyHttpSchema = {
  key: 'RetailerLoyalty',
  shape: z.object({loyalty: RetailerLoyaltySchema}),
};
export type LoyaltyAnswer = z.infer<typeof RetailerLoyaltyHttpSchema.shape>;
