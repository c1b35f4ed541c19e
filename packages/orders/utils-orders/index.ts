export {convertToKg, getFormattedPrice, getFormattedWeight} from './src/amounts';
export {EOrderTipsClickedSource, ordersEventsCreator} from './src/analytics';
export {formatArrival} from './src/arrival';
export {isOnlyCash, sortByLowQuantity, sortShipments} from './src/sorting';
export {getStateName} from './src/state-name';
export {EShippingTeamMemberType} from './src/team';
