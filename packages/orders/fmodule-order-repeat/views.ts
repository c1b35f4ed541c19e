export {OrderRepeatButton, RepeatButton, useOrderRepeat} from './src/views/order-repeat-button';
export {
  PreviousOrder,
  PreviousOrderSkeleton,
  RestaurantScreenRepeatOrderButton,
  RestaurantsListRepeatOrderBlock,
} from './src/views/restaurant-orders';
