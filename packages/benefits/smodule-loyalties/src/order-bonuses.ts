import * as z from '@lmco/core-schema';
import {ELoyaltyIds} from '@lmco/core-utils';

export const LoyaltyIdSchema = z.literal(ELoyaltyIds.olvaLoyalty);

/** Bonuses that pay for an order. Spent amounts may have a minus sign. */
export const LoyaltySchema = z.object({
  id: LoyaltyIdSchema,
  /** For the products. */
  amount: z.nullable(z.number()),
  deliveryDiscount: z.optional(z.number()),
});
type AppliedLoyalty = z.infer<typeof LoyaltySchema>;

/** A payment method that can't be combined with bonuses. */
export const UnavailableLoyaltySchema = z.object({
  loyaltyId: LoyaltyIdSchema,
  /** The text below the payment method while bonuses pay for a part of the order. */
  paymentToolSubtitle: z.string(),
  /**
   * If true, the method can't be chosen while bonuses are used. If false, choosing it removes the bonuses.
   */
  paymentToolDisabled: z.boolean(),
  loyaltyTitle: z.string(),
});

type ProgrammeEnv = {readonly flags: {readonly loyaltyId: string}};
type PaidOrder = {readonly loyalties?: readonly AppliedLoyalty[] | null | undefined} | null | undefined;

const getAbsoluteAmount = (amount: number | null | undefined): number | null =>
  typeof amount === 'number' ? Math.abs(amount) : null;

const findProgrammeBonuses = ({flags}: ProgrammeEnv, order: PaidOrder) =>
  order?.loyalties?.find(({id}) => id === flags.loyaltyId);

/** Returns how many bonuses pay for the products. */
export const extractAppliedOrderBonuses = (env: ProgrammeEnv, order: PaidOrder): number | null =>
  getAbsoluteAmount(findProgrammeBonuses(env, order)?.amount);

export const extractAppliedOrderComplexBonuses = (env: ProgrammeEnv, order: PaidOrder) => ({
  orderBonuses: extractAppliedOrderBonuses(env, order),
  deliveryDiscountBonuses: getAbsoluteAmount(findProgrammeBonuses(env, order)?.deliveryDiscount),
});
