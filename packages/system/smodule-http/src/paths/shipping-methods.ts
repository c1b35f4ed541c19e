/** Names of the delivery methods in the store endpoints. */
export const STORES_V2_SHIPPING_METHODS = {
  PICKUP: 'pickup',
  COURIER: 'by_courier',
  COURIER_NEW: 'courier',
  COURIER_AND_PICKUP: 'courier_and_pickup',
} as const;
