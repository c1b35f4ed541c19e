type Promotions = readonly unknown[] | null | undefined;

/** Whether another time slot may change a discount. Promo codes belong to the order, promotions to a shipment. */
export const hasPromotions = (
  order: {readonly promotionCodes?: Promotions} | undefined,
  shipment: {readonly promotions?: Promotions},
): boolean => [order?.promotionCodes, shipment.promotions].some(list => list && list.length > 0);
