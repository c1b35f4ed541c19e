export {deliveryForBonusesSelectors, publicDeliveryForVaraZizirApi} from './src/api';
export type {DeliveryConditions, DeliveryCost} from './src/state';
