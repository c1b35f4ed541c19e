export const PICKUP_POINT_STORES_SCREEN = 'PickupPointStoresScreen';
