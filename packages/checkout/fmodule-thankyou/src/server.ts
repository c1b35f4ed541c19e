import * as z from '@lmco/core-schema';

/** Bonuses, hours and roubles. */
const saved = {earnedBonuses: z.number(), savedTime: z.number(), savedMoney: z.number()};

/** What orders have saved: for this customer, and on average for others in ten orders. */
export const StatisticsHttpSchema = {
  key: 'OrderStatistics',
  shape: z.object({
    ...saved,
    promocodesCount: z.number(),
    orderSerialNumber: z.number(),
    isUserInLoyalty: z.boolean(),
    /** The bonuses that a member would have got. */
    missingLoyaltyBonuses: z.number(),
    /** The customer could join the bonus programme. */
    showLoyaltyButton: z.boolean(),
    usersStats: z.object(saved),
    /** The number of orders that `usersStats` is about. */
    savedUsersStats: z.number(),
    shipmentNumber: z.string(),
    /** When the order arrives, in the same words as on the order screen. */
    deliveryInfo: z.nullish(z.object({timeText: z.nullish(z.string())})),
    isPickup: z.optional(z.boolean()),
  }),
};
export type Statistics = z.infer<typeof StatisticsHttpSchema.shape>;
