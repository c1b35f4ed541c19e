import * as z from '@lmco/core-schema';
import {ELoyaltyIds} from '@lmco/core-utils';
import {endpoint} from '@lmco/smodule-http';

/** How many bonuses an order can take, regardless of the customer's balance. */
export const LimitsHttpSchema = {
  key: 'OlvaLoyaltyLimits',
  shape: z.object({
    maxAmount: z.number(),
    /** The part of the products' price that bonuses can pay, for example "30%". */
    maxSpendPercent: z.optional(z.string()),
  }),
};
export type Limits = z.infer<typeof LimitsHttpSchema.shape>;

export const limitsPath = (orderNumber: string) =>
  endpoint`orders/${{orderNumber}}/loyalties/${{loyaltyId: ELoyaltyIds.olvaLoyalty}}/limits`;
