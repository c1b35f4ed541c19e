import * as z from '@lmco/core-schema';
import {ELoyaltyIds} from '@lmco/core-utils';

export const LoyaltyIdSchema = z.literal(ELoyaltyIds.olvaLoyalty);

/** Bonuses that pay for an order: what is spent may come with a minus. */
export const LoyaltySchema = z.object({
  id: LoyaltyIdSchema,
  /** For the goods. */
  amount: z.nullable(z.number()),
  deliveryDiscount: z.optional(z.number()),
});
type AppliedLoyalty = z.infer<typeof LoyaltySchema>;

/** A way to pay that doesn't go together with bonuses. */
export const UnavailableLoyaltySchema = z.object({
  loyaltyId: LoyaltyIdSchema,
  /** What stands under it while bonuses pay for a part. */
  paymentToolSubtitle: z.string(),
  /** It can't be chosen then. Others can, and bonuses are taken off. */
  paymentToolDisabled: z.boolean(),
  loyaltyTitle: z.string(),
});

type ProgrammeEnv = {readonly flags: {readonly loyaltyId: string}};
type PaidOrder = {readonly loyalties?: readonly AppliedLoyalty[] | null | undefined} | null | undefined;

const withoutSign = (amount: number | null | undefined): number | null =>
  typeof amount === 'number' ? Math.abs(amount) : null;

const findEntry = ({flags}: ProgrammeEnv, order: PaidOrder) =>
  order?.loyalties?.find(({id}) => id === flags.loyaltyId);

/** How many bonuses pay for the goods. */
export const extractAppliedOrderBonuses = (env: ProgrammeEnv, order: PaidOrder): number | null =>
  withoutSign(findEntry(env, order)?.amount);

export const extractAppliedOrderComplexBonuses = (env: ProgrammeEnv, order: PaidOrder) => ({
  orderBonuses: extractAppliedOrderBonuses(env, order),
  deliveryDiscountBonuses: withoutSign(findEntry(env, order)?.deliveryDiscount),
});
