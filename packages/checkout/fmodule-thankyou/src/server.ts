import * as z from '@lmco/core-schema';

/** Bonuses, hours and roubles. */
const saved = {earnedBonuses: z.number(), savedTime: z.number(), savedMoney: z.number()};

/** What orders have brought: to this customer, and to most people in ten orders. */
export const StatisticsHttpSchema = {
  key: 'OrderStatistics',
  shape: z.object({
    ...saved,
    promocodesCount: z.number(),
    orderSerialNumber: z.number(),
    isUserInLoyalty: z.boolean(),
    /** What a member would have got. */
    missingLoyaltyBonuses: z.number(),
    /** The customer could join the bonus programme. */
    showLoyaltyButton: z.boolean(),
    usersStats: z.object(saved),
    /** How many orders of others their figures are for. */
    savedUsersStats: z.number(),
    shipmentNumber: z.string(),
    /** When it comes, as the order's own page tells it. */
    deliveryInfo: z.nullish(z.object({timeText: z.nullish(z.string())})),
    isPickup: z.optional(z.boolean()),
  }),
};
export type Statistics = z.infer<typeof StatisticsHttpSchema.shape>;
