export {Badge} from './src/views/badge';
export {DeliveryDatesComponentByState, DeliveryDatesLoaded} from './src/views/delivery-dates-by-state';
export {
  DeliveryDatesOneCard,
  DeliveryDatesTwoCards,
  ShippingRateButton,
  ShippingRatesSelector,
} from './src/views/delivery-dates-cards';
export {DeliveryDatesBlock, NewCheckoutDeliveryDates} from './src/views/new-checkout-delivery-dates';
export {
  DeliveryDatesError,
  NoAvailableIntervals,
  NoTonightDelivery,
  NotificationDateSlotCard,
} from './src/views/notices';
export {PickupCheckoutAddress, PickupInfoBlock} from './src/views/pickup';
export {ShippingRateCarousel} from './src/views/shipping-rate-carousel';
export {ShippingRateOptions} from './src/views/shipping-rate-options';
export {
  DeliveryDatesSkeleton,
  ShippingRateCarouselSkeleton,
} from './src/views/skeletons';
export {SlotDescription} from './src/views/slot-description';
export {
  DeliveryAnotherButton,
  RedesignDateSlot,
  RedesignDateSlots,
  RedesignDeliverySlotHeader,
} from './src/views/slot-tiles';
