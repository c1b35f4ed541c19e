export {TabBarItemWrapper} from './src/views/day-tabs';
export type {ShippingMethod} from './src/views/notices';
export {
  FullScreenError,
  NoShippingRatesForDay,
  ShippingNotification,
  ShippingRatesLoadingError,
} from './src/views/notices';
export {
  CurrentShippingRateCard,
  Header as CompareRatesHeader,
  ShippingRateFast,
  ShippingRateLineRadio,
  ShippingRateSubBlock,
  ShippingRatesSkeleton,
  ShippingRateTabsSkeleton,
} from './src/views/rates';
export {SaveButton} from './src/views/save-button';
export {ShippingRateSelect} from './src/views/shipping-rate-select';
