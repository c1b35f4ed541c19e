import * as z from '@lmco/core-schema';

const AccrualsInfoSchema = z.object({
  info: z.object({
    title: z.string(),
    iconUrl: z.optional(z.string()),
    backgroundImageUrl: z.optional(z.string()),
  }),
  /** How many bonuses the order brings. */
  accrualTotal: z.number(),
  accrualsNotes: z.catch(z.array(z.string()), []),
  /** Texts about the part that comes from the subscription. */
  primeSourcesNotes: z.catch(z.array(z.string()), []),
  isAccrualsDetailAvailable: z.catch(z.boolean(), false),
  accrualsDetail: z.catch(z.array(z.object({title: z.string(), amount: z.number()})), []),
  /** How many bonuses were spent on the order. */
  chargeTotal: z.catch(z.number(), 0),
});
export type LoyaltyAccrualsInfo = z.infer<typeof AccrualsInfoSchema>;

export const AccrualsHttpSchema = {
  key: 'OlvaLoyaltyAccruals',
  shape: z.object({loyalties: z.validItems(AccrualsInfoSchema)}),
};
export type AccrualsAnswer = z.infer<typeof AccrualsHttpSchema.shape>;
