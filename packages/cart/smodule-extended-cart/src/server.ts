import * as z from '@lmco/core-schema';

// Prices with the discount of a bank's card, in roubles.

export const PricesBankSchema = z.object({
  total: z.number(),
  itemTotal: z.number(),
  itemDiscountTotal: z.number(),
});

export const LineItemPricesBankSchema = z.object({
  price: z.number(),
  unitPrice: z.number(),
  total: z.number(),
  discount: z.number(),
});
