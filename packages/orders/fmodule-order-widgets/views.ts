export {ActiveOrderWidget} from './src/views/active-order-widget';
export {ActiveOrderWidgetCarousel} from './src/views/active-order-widget-carousel';
export {AdditionalOrders, LateOrderWidgets} from './src/views/additional-orders';
export {CallToPartnerButton, MakeCallButton} from './src/views/call-to-partner-button';
export {OrderRateBlock} from './src/views/order-rate-block';
export {OrderShippedWidget} from './src/views/order-shipped-widget';
export {ProgressBar} from './src/views/progress-bar';
export {OrdersPlaceholder, SkeletonActiveOrderWidget} from './src/views/reserved-space';
export {
  AdditionalOrderAddressBlock,
  AdditionalOrderButton,
  NotificationDelayCard,
  StoreAddressSlot,
} from './src/views/slots';
export {Star} from './src/views/star';
