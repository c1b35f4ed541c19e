export {convertToKg, getFormattedPrice, getFormattedWeight} from './src/amounts';
export {EOrderTipsClickedSource, ordersEventsCreator} from './src/analytics';
export {formatArrival} from './src/arrival';
export {isOnlyCash, sortByLowQuantity, sortShipments} from './src/order-of-lines';
export {EShippingTeamMemberType} from './src/team';
