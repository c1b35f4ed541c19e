import * as z from '@lmco/core-schema';

/** What orders have brought: to this customer, and to most people in ten orders. */
export const StatisticsHttpSchema = {
  key: 'OrderStatistics',
  shape: z.object({
    orderSerialNumber: z.number(),
    promocodesCount: z.number(),
    bonuses: z.object({earned: z.number(), possible: z.number(), general: z.number()}),
    /** Roubles. */
    money: z.object({personal: z.number(), general: z.number()}),
    /** Hours. */
    time: z.object({personal: z.number(), general: z.number()}),
  }),
};
export type Statistics = z.infer<typeof StatisticsHttpSchema.shape>;
