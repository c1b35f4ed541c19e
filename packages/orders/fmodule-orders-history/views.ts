export {EmptyOrders} from './src/views/empty-orders';
export {useNavigateToLastOrder} from './src/views/last-order';
export {PreviousOrder} from './src/views/late-previous-order';
export {OrdersHistoryList, OrdersListSkeleton} from './src/views/orders-history-list';
export {PreviousOrderSimpleComponent} from './src/views/previous-order';
export {ShipmentCard, ShipmentCardSkeleton} from './src/views/shipment-card';
export {ShipmentCardWrapper} from './src/views/shipment-card-wrapper';
export {ShipmentCarousel} from './src/views/shipment-carousel';
