export {getToolTitle} from './src/titles';
export {PaymentEntityCarouselSkeleton} from './src/views/carousel-skeleton';
export {
  AllToolsDisabledNotification,
  GatewayNotifications,
  TechnicalErrorBlock,
} from './src/views/notices';
export {
  BaseSortedPaymentEntitiesBlock,
  PaymentBlock,
  SortedPaymentEntitiesBlock,
} from './src/views/payment-block';
export {PaymentEntitiesCarousel} from './src/views/payment-entities-carousel';
export {PaymentEntityCard} from './src/views/payment-entity-card';
export {PaymentTool, PaymentToolsList, SelectedPaymentTool} from './src/views/payment-tools-list';
export {PaymentToolDescriptionHeader, PaymentToolsDescriptionScreen} from './src/views/tutorial-screen';
export {usePaymentToolsLoadedAnalytics} from './src/views/use-payment-tools-loaded-analytics';
