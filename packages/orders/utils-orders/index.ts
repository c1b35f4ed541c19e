export {convertToKg, getFormattedPrice, getFormattedWeight} from './src/amounts';
export {EOrderTipsClickedSource, ordersEventsCreator} from './src/analytics';
export {formatArrival} from './src/arrival';
export {isOnlyCash, sortByLowQuantity, sortShipments} from './src/sorting';
export {EShippingTeamMemberType} from './src/team';
